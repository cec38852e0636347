using Brevant;
using Engine.Widgets;

namespace Screens;

/// <summary>Benches that make equipment better, and what they say beforehand.</summary>
public class UpgradeScreenTests : ScreenTest
{
    private static UISceneGameplay Screen => (UISceneGameplay)BaseUISceneGameplay.Singleton!;

    [Fact]
    public void TheBenchListsWhatCanBeRefinedAndAGaugeRunsOutFirst()
    {
        Enter();
        Hero.Gold = 500;
        Hero.NonEquipItems = [Make("Stone", 1), Make("WarAxe", 1)];
        TalkTo("Brom", "Make something better", "Here it is");
        var list = First<UINonEquipItems_WithRefine>();
        Assert.Equal(["WarAxe"], Listed(list));
        Hero.NonEquipItems = [Make("IronBar", 2), Make("WarAxe", 1), Make("HuntingBow", 1)];
        Step(3);
        Assert.Equal(["WarAxe", "HuntingBow"], Listed(list));
        Click(list.GameObject.GetInChildren<UICharacterItem>()!);
        Step(3);
        var panel = Screen.uiRefineItem!;
        Assert.Equal("WarAxe", panel.CharacterItem?.GetItem()?.Id);

        var begin = new GameObject("begin").Add<UIBeginRefine>();
        (begin.gauge, begin.uiRefineItem, begin.fillDuration) = (RectTransform.Make("gauge").Add<Image>(), panel, 1);
        begin.StartFillingGauge();
        Step(5, 0.1);
        Assert.InRange(begin.gauge.Fill, 0.3f, 0.7f);
        Assert.Equal(500, Hero.Gold);
        Step(12, 0.1);
        Assert.Equal(0, begin.gauge.Fill);
        Assert.True(Hero.Gold < 500);
    }

    [Theory]
    [InlineData(8, "<color=red>7</color> / 10")]
    [InlineData(11, "10 / 10")]
    public void ReforgingSaysHowFarTheThingMustBeRefined(int level, string expected)
    {
        Enter();
        Hero.NonEquipItems = [Make("WatchmansBlade", 1, level), Make("WarAxe", 1)];
        Screen.ShowReforgeItemDialog(InventoryType.NonEquipItems, 0);
        Step(3);
        var label = First<ReforgeRequireItemLevel>();
        Assert.Equal(expected, label.requireLevelText!.text);
        Screen.ShowReforgeItemDialog(InventoryType.NonEquipItems, 1); // it becomes nothing else
        Step(3);
        Assert.Equal("", label.requireLevelText.text);
    }

    [Fact]
    public void AGemIsTakenOutOnlyWithAToolThatThePlayerHas()
    {
        Enter();
        Hero.NonEquipItems = [Make("Stone", 2)];
        var owner = new GameObject("panel");
        owner.SetActive(false);
        var panel = owner.Add<RemoveEnhancerPanel>();
        (panel.destroyToggle, panel.removeToggle) = (Child<Toggle>(), Child<Toggle>());
        (panel.destroyItemAmount, panel.removeItemAmount, panel.confirmButton) = (Child<TextWrapper>(), Child<TextWrapper>(), Child<Button>());
        (panel.destroyItem, panel.removeItem) = (Item("Stone"), Item("Log"));
        owner.SetActive(true);
        Assert.Equal(("<color=green>2</color>/1", "<color=red>0</color>/1"), (panel.destroyItemAmount.text, panel.removeItemAmount.text));
        Assert.Equal((true, false, false), (panel.destroyToggle.IsInteractable, panel.removeToggle.IsInteractable, panel.confirmButton.IsInteractable));
        panel.destroyToggle.IsOn = true;
        Assert.True(panel.confirmButton.IsInteractable);
        panel.destroyToggle.IsOn = false;
        Assert.False(panel.confirmButton.IsInteractable);
    }

    private static IEnumerable<string?> Listed(UICharacterItems list) =>
        list.GameObject.GetAllInChildren<UICharacterItem>().Select(entry => entry.Item?.Id);

    private static T Child<T>() where T : Component, new() => RectTransform.Make(typeof(T).Name).Add<T>();

    private static BaseItem Item(string id) => GameInstance.Items[BaseGameData.MakeDataId(id)];

    private static CharacterItem Make(string id, int amount, int level = 1) => CharacterItem.Create(Item(id), level, amount);
}
