using Brevant;
using Engine.Widgets;

namespace Screens;

public sealed class TallWindowTests() : ScreenTest(1024, 768)
{
    [Fact]
    public void AQuestionOfAFriendStandsAtTheEdgeAndClearOfATalk()
    {
        Enter();
        TalkTo("Mira");
        ClientPartyActions.NotifyPartyInvitation(new() { InviterName = "Bob", InviterLevel = 4, PartyId = 7 });
        Step(5);
        var question = ((RectTransform)First<UIPartyInvitation>().Transform).WorldRect;
        var talk = ((RectTransform)NpcDialogPopup.Instance!.GameObject.GetInChildren<Image>()!.Transform).WorldRect;
        Assert.InRange(768 - question.Top, 0, 10);
        Assert.True(question.Y > talk.Top, $"{question} lies over {talk}");
    }
}
