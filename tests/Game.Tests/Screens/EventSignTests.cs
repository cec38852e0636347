/*
 * Checks that the sign for an event shows once and waits while the bag is open. The one test sends
 * system announcements through the server and follows IsRead on the sign's headline as the
 * character popup opens and closes.
 */
using Brevant;
using Engine.Devices;
using Engine.Widgets;

namespace Screens;

public class EventSignTests : ScreenTest
{
    [Fact]
    public void AnOpenedEventIsNamedOnceAndNotBehindABag()
    {
        Enter();
        var plate = First<EventSign>().GameObject.GetInChildren<Headline>(includeInactive: true)!;
        // The advance notice must not raise the sign, though the start notice below must.
        BaseGameNetworkManager.Singleton!.ServerSendSystemAnnounce(TextFormat.Format(ServerSentences.RoyaleWillBegin, 10));
        Step(10);
        Assert.False(plate.IsRead);

        Press(Key.I);
        Step(10);
        BaseGameNetworkManager.Singleton!.ServerSendSystemAnnounce($"<color=orange>{TextFormat.Format(ServerSentences.RoyaleHasStarted, 5)}</color>");
        Step(10);
        Assert.False(plate.IsRead);
        CharacterPopup.Instance!.Close();
        StepUntil(() => plate.IsRead, "nobody hears of it", 2);
        Assert.Equal("Battle Royale", plate.Transform.Find("Head")!.GameObject.Get<Label>()!.Text);
        Press(Key.I); // before he has read it
        Step(10);
        Assert.False(plate.IsRead);
        CharacterPopup.Instance!.Close();
        StepUntil(() => plate.IsRead, "half of it was enough", 2);
        StepUntil(() => !plate.IsRead, "it stays", 6);
        // Read to its end with no bag in the way, it must not come back.
        Step(60);
        Assert.False(plate.IsRead);
    }
}
