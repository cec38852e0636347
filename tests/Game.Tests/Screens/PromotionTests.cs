/*
 * Checks when the shop's promotion popup comes up by itself and when it keeps out of the way. Both
 * tests let a level 8 character play alone, move the game on with Step and then ask
 * PromotionPopup.Instance.Exists(). ShowPomotionPopup is started with Forget and not awaited, so a
 * request can still be waiting while the test opens a map or a talk. The order of requests, key
 * presses and steps is therefore the very thing that is tested.
 */
using Brevant;
using Engine.Devices;

namespace Screens;

public class PromotionTests : ScreenTest
{
    /// <summary>
    /// Given as the second argument of a single Step. The 600 plain steps before it in the first
    /// test don't bring the popup, this one does.
    /// </summary>
    private const double LongAfterArrival = 600;

    [Fact]
    public void WhoKnowsTheGameIsShownTheShopOnceHeHasSeenTheLand()
    {
        var character = NewCharacter("Guardian", "Ada");
        (character.Level, character.UserCash) = (8, 10); // else there's nothing of VIP levels
        PlayAlone(character);
        Step(600);
        Assert.False(PromotionPopup.Instance.Exists());
        Step(1, LongAfterArrival);
        StepUntil(() => PromotionPopup.Instance.Exists(), "nothing is shown");
        StepUntil(() => UIManager.Instance is { IsFadeIn: true, IsFading: false }, "it stays black");
        Step(10);
        // One point over the threshold of entry 4 makes both labels read 5. The previous button
        // then lowers the level looked at to 4, while his own stays 5.
        Hero.VipExp = GameInstance.VipDatas![4].Exp + 1;
        Click(First<UIPromotionPopup>().prevButton!);
        Step();
        Click("See the levels");
        Step(10);
        Assert.False(PromotionPopup.Instance.Exists());
        var vip = First<UIVipDialog>();
        Assert.Equal(("5", "5", true), (vip.vipLevelText.text, vip.fixedLevelText.text, vip.nameFrame.GameObject.ActiveInHierarchy));
        Click(vip.prevButton);
        Assert.Equal(("5", "4", false), (vip.vipLevelText.text, vip.fixedLevelText.text, vip.sampleNameFrame.GameObject.ActiveInHierarchy));

        // Nobody is disturbed at his map.
        CashShopPopup.Instance?.Close();
        Step(10);
        Press(Key.M);
        Step(10);
        TutorialManager.Instance.ShowPomotionPopup().Forget();
        Step(10);
        Assert.False(PromotionPopup.Instance.Exists());
        Press(Key.M);
        StepUntil(() => PromotionPopup.Instance.Exists(), "it doesn't come afterwards");
        Press(Key.M);
        Step(10);
        Assert.False(PromotionPopup.Instance.Exists());
        Assert.True(First<BigMapPopup>().GameObject.ActiveInHierarchy);
        Press(Key.M);
        Step(10);

        // Nor in a talk, whichever comes first.
        TalkTo("Odo");
        TutorialManager.Instance.ShowPomotionPopup().Forget();
        Step(600);
        Assert.False(PromotionPopup.Instance.Exists());
        NpcDialogPopup.Instance!.Close();
        StepUntil(() => PromotionPopup.Instance.Exists(), "it doesn't come after the talk");
        TalkTo("Odo");
        Step(2);
        Assert.False(PromotionPopup.Instance.Exists());
        NpcDialogPopup.Instance!.Close();
        Step(10);

        // He may be quicker than the shop.
        TutorialManager.Instance.ShowPomotionPopup().Forget();
        // No step lies between the request and the key, so the map is open before the popup can
        // come.
        Press(Key.M);
        Step(10);
        Assert.False(PromotionPopup.Instance.Exists());
    }

    [Fact]
    public void WhoHurriesThroughAMapIsShownItOnceOnTheNext()
    {
        var character = NewCharacter("Guardian", "Ada");
        character.Level = 8;
        PlayAlone(character);
        Step(100);
        Step(1, LongAfterArrival);
        StepUntil(() => PromotionPopup.Instance.Exists() && UIManager.Instance is { IsFadeIn: true, IsFading: false }, "nothing is shown");
        Press(Key.M);
        Step(10);
        Assert.False(PromotionPopup.Instance.Exists());
        // This request is still waiting behind the map when the tutorial is cleared and
        // initialized again. Two requests could then both come through, which the Assert.Single at
        // the end would catch.
        TutorialManager.Instance.ShowPomotionPopup().Forget();
        Step(2);
        TutorialManager.Instance.ClearTutorial();
        TutorialManager.Instance.Initialized().Forget();
        Press(Key.M);
        Step(100);
        Step(1, LongAfterArrival);
        StepUntil(() => PromotionPopup.Instance.Exists(), "it isn't shown again");
        Step(10);
        Assert.Single(Scenes.FindAll<PromotionPopup>());
    }
}
