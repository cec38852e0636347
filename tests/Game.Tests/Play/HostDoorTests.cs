/*
 * Checks what a host accepts from guests who bring their own characters: a known name only with
 * the signature it first came with, and no hold on creatures that live in his world. The
 * constructor starts a real host, and Join connects light guests to it from the same process.
 * Until drives both sides in turn, so any wait for a guest has to go through it.
 */
namespace Play;

/// <summary>Guests bring their characters along. A host believes them only what concerns themselves.</summary>
public sealed class HostDoorTests : PlayTest
{
    private readonly List<LightGuest> guests = [];

    public HostDoorTests()
    {
        // Port 0 lets the system choose a free one, which is why Join asks the server for its
        // port.
        GameInstance.Singleton.NetworkSetting.networkPort = 0;
        Manager.selectedCharacter = NewCharacter("Guardian", "Ada");
        Manager.startType = GameStartType.Host;
        Assert.True(Manager.StartGame());
        StepUntil(() => GameInstance.PlayingCharacterEntity.Exists(), "the host's player isn't there");
    }

    public override void Dispose()
    {
        guests.ForEach(guest => guest.Client.Stop());
        base.Dispose();
    }

    private bool Join(PlayerCharacterData character, string signature, out LightGuest guest)
    {
        guest = new LightGuest(character, signature);
        // He must be in the list before the wait, because Until gives life only to guests it finds
        // there.
        guests.Add(guest);
        var joining = guest.Join(Manager.Server.Port);
        Until(() => joining.IsCompleted);
        return joining.Result;
    }

    private void Until(Func<bool> holds)
    {
        for (var i = 0; !holds(); i++)
        {
            // That many rounds of 0.02 seconds are 400 seconds of play, and the sleeps alone take
            // at least 40 real ones.
            Assert.True(i < 20_000, "it takes too long");
            Step(1, 0.02);
            guests.ForEach(guest => guest.Live());
            Thread.Sleep(2);
        }
    }

    [Fact]
    public void Who_was_here_once_can_be_nobody_else()
    {
        var bob = NewCharacter("Hunter", "Bob");
        Assert.True(Join(bob, "of Bob's device", out var guest));
        guest.Client.Stop();
        // Bob has to be gone first, or the next refusal might only mean that he is still here.
        Until(() => guest.Character is null);
        Assert.False(Join(bob, "of Mal's device", out _));
        Assert.True(Join(bob, "of Bob's device", out _));
    }

    [Fact]
    public void Nobody_brings_the_creatures_of_others_along()
    {
        // The beast needs more than 1 health, so that the 1 claimed for it below would show as a
        // loss.
        var beast = Scenes.FindAll<BaseMonsterCharacterEntity>().First(found => found.CurrentHp > 1);
        var hp = beast.CurrentHp;
        var mal = NewCharacter("Hunter", "Mal");
        mal.Summons = [new CharacterSummon { type = SummonType.Skill, dataId = 1, objectId = beast.ObjectId, level = 1, currentHp = 1 }];
        Assert.True(Join(mal, "", out var guest));
        // Six more seconds of play give a late effect of the false summon time to show.
        var later = Time.Now + 6;
        Until(() => Time.Now > later);
        Assert.True(guest.Character.Exists());
        Assert.Equal((true, true), (beast.Exists(), beast.CurrentHp >= hp));
    }
}
