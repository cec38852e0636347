/*
 * Runs a host in this process and joins two light guests to it: a victim who stays and a cheat who
 * can be replaced. The host and its own player must be there before Join is called, because Join
 * takes the server's port and steps the game until the guest is in. Live gives both guests their
 * turn, and Return swaps the cheat for a newly named one.
 */
using Engine.Net;
using Play;

namespace Cheats;

internal sealed class CheatOnHost : PlayTest, ICheatStage
{
    private readonly LightGuest victim;
    private LightGuest cheat;
    private int number;
    private int gold = 1;

    public CheatOnHost()
    {
        // With port 0 the system picks a free one, so Join reads the port from the running server.
        GameInstance.Singleton.NetworkSetting.networkPort = 0;
        Manager.selectedCharacter = NewCharacter("Guardian", "Ada");
        Manager.startType = GameStartType.Host;
        Assert.True(Manager.StartGame());
        StepUntil(() => GameInstance.PlayingCharacterEntity.Exists(), "the host's player isn't there");
        victim = cheat = Join("Bob");
        cheat = Join("Mal0");
    }

    public BaseGameNetworkManager Server => Manager;

    public NetworkClient Cheat => cheat.Client;

    public BasePlayerCharacterEntity? Cheater => cheat.Character;

    public BasePlayerCharacterEntity Victim => victim.Character!;

    public void Live()
    {
        victim.Live();
        cheat.Live();
    }

    public void Return()
    {
        cheat.Client.Stop();
        cheat = Join($"Mal{++number}");
    }

    public Task<bool> VisitBank() =>
        victim.TryAsk<RequestDepositUserGoldMessage, ResponseDepositUserGoldMessage>(GameNetworkingConsts.DepositUserGold, new() { gold = gold++ });

    public override void Dispose()
    {
        victim.Client.Stop();
        cheat.Client.Stop();
        base.Dispose();
    }

    private LightGuest Join(string name)
    {
        var character = NewCharacter("Hunter", name);
        character.Gold = 1_000_000;
        var guest = new LightGuest(character, "");
        var joining = guest.Join(Manager.Server.Port);
        // Blocking on the task would stop the stepping that lets the guest in. The victim is still
        // null while he joins himself.
        for (var patience = new Patience(60); !joining.IsCompleted; Thread.Sleep(2))
        {
            Assert.False(patience.IsOver, "nobody lets him in");
            Step(1, 0.02);
            guest.Live();
            victim?.Live();
        }
        Assert.True(joining.Result);
        return guest;
    }
}
