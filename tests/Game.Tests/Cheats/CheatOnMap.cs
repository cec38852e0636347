/*
 * Puts a victim and a cheat on a map server by way of Enter. Live gives both their turn. Return
 * makes the cheat leave before the next one enters, and the number counts up so that Mal1 follows
 * Mal0 and no name comes twice.
 */
using Engine.Net;
using Online;

namespace Cheats;

internal sealed class CheatOnMap : MapServerTest, ICheatStage
{
    private readonly LightPlayer victim;
    private LightPlayer cheat;
    private int number;
    private int gold = 1;

    public CheatOnMap()
    {
        victim = Enter("Bob", 1_000_000);
        cheat = Enter("Mal0", 1_000_000);
    }

    public BaseGameNetworkManager Server => Map;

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
        cheat.Leave();
        cheat = Enter($"Mal{++number}", 1_000_000);
    }

    public Task<bool> VisitBank() =>
        victim.TryAsk<RequestDepositUserGoldMessage, ResponseDepositUserGoldMessage>(GameNetworkingConsts.DepositUserGold, new() { gold = gold++ });
}
