/*
 * Builds one enchanting effect by hand and feeds it refining responses, checking icons, overlay,
 * message and button after each. Its fields are filled while the owner is inactive, and switching
 * the owner on starts it. The unsuccessful responses come first, while no icon has been cloned
 * yet. A success is then watched halfway and at its end, and at last the owner is switched off to
 * see when the listeners of the inventory event are told.
 */
using Engine.Net;
using Engine.Widgets;

namespace Screens;

/// <summary>What is seen when a smith's work succeeds, and when it doesn't.</summary>
public class EnchantEffectTests : ScreenTest
{
    [Fact]
    public void IconsCircleAndMeetAndOnlySuccessIsCelebrated()
    {
        Enter();
        var owner = RectTransform.Make("effect");
        owner.SetActive(false);
        var effect = owner.Add<EnchantEffect>();
        effect.targetLocation = Place("target");
        effect.clonedIconsContainer = Place("copies");
        effect.materialsContainer = Place("materials");
        effect.mainItemIcon = RectTransform.Make("main").Add<Image>();
        effect.enchantBtn = RectTransform.Make("button").Add<Button>();
        (effect.messageContainer, effect.visibleDuration) = (Place("messages"), 100);
        effect.messagePrefab = RectTransform.Make("message").Add<TextWrapper>();
        effect.overlay = new GameObject("overlay");
        for (var i = 0; i < 3; i++)
        {
            var row = RectTransform.Make("row", effect.materialsContainer.GameObject);
            row.Add<UIRefineReq>().uiItemIcon = RectTransform.Make("icon", row).Add<Image>();
        }
        owner.SetActive(true);
        Assert.False(effect.overlay.ActiveSelf);

        // A refused request and a granted one that failed end alike: no icons, and a free button.
        // One message is there after the second round as well, so it takes the place of the first.
        foreach (var (code, message) in new[] { (ResponseCode.Error, UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD), (ResponseCode.Success, UITextKeys.UI_REFINE_FAIL) })
        {
            effect.enchantBtn.IsBusy = true;
            effect.ResponseRefineItem(default!, code, new() { message = message });
            Assert.True(effect.enchantBtn.IsInteractable);
            Assert.Empty(effect.materialItemIcons);
            Step();
            Assert.Single(effect.messageContainer.Children);
        }

        effect.enchantBtn.IsBusy = true;
        effect.ResponseRefineItem(default!, ResponseCode.Success, new());
        // Three material rows and the main item make four.
        Assert.Equal(4, effect.materialItemIcons.Length);
        // After 1.5 seconds the three materials are still 160 from the target; 3 more seconds end
        // it.
        Step(15, 0.1);
        Assert.True(effect.overlay.ActiveSelf);
        foreach (var icon in effect.materialItemIcons[..^1])
            Assert.Equal(160, Vector3.Distance(icon.Transform.Position, effect.targetLocation.Position), 0.5f);
        Assert.Equal(effect.targetLocation.Position, effect.mainItemIconClone!.Transform.Position);
        Step(30, 0.1);
        Assert.True(effect.enchantBtn.IsInteractable);
        Assert.Empty(effect.clonedIconsContainer.Children);
        Assert.False(effect.overlay.ActiveSelf);

        var told = 0;
        ClientInventoryActions.onResponseRefineItem += Tell;
        effect.ResponseRefineItem(default!, ResponseCode.Success, new());
        Assert.Equal(0, told);
        owner.SetActive(false); // whoever has left the bench hears of it, too
        effect.ResponseRefineItem(default!, ResponseCode.Success, new());
        Assert.Equal(1, told);
        // The event is static, so a handler left on it would outlive this test.
        ClientInventoryActions.onResponseRefineItem -= Tell;

        void Tell(ResponseContext context, ResponseCode code, ResponseRefineItemMessage response) => told++;
    }

    private static RectTransform Place(string name) => (RectTransform)RectTransform.Make(name).Transform;
}
