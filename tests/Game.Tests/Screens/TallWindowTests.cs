/*
 * Checks on a 1024 by 768 screen that a party invitation arriving during a talk with an NPC stands
 * at the left edge and covers no part of the talk's picture.
 */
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
        Assert.InRange(question.X, 0, 20);
        // An overlap without width or height passes.
        Assert.False(question.Meet(talk) is { Width: > 0, Height: > 0 }, $"{question} lies over {talk}");
    }
}
