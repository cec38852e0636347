using Brevant;
using Engine.Storage;

namespace Screens;

/// <summary>Lessons that point at the button of the character's popup, which also closes it.</summary>
public class GuidedLessonTests : ScreenTest
{
    private static SaveTutorial Progress => TutorialManager.Instance.MainTutorialManager!.GetCurrentSave();

    [Theory]
    [InlineData(TutorialType.CreateSpearTutorial, "FirstSpear", "wooden_spear", CreateSpearTutorialState.EquipSpear)]
    [InlineData(TutorialType.CookingMealTutorial, "WellDone", "roasted_chicken", CookingTutorialState.TryEating)]
    [InlineData(TutorialType.BoilWaterTutoriaTutoriall, "ClearWater", "water_bottle", BoilWaterTutorialState.TryDrinkWater)]
    [InlineData(TutorialType.UpStatTutorialTutorial, null, null, UpStatTutorialState.OpenInventory)]
    [InlineData(TutorialType.CreateArmorTutorial, "GrassCoat", "basic_armor", CreateArmorTutorialState.EquipArmor)]
    [InlineData(TutorialType.UpSkillTutorial, null, null, UpSkillTutorialState.OpenInventory)]
    [InlineData(TutorialType.CutTreeTutorial, "FirstTree", "StoneAxe", CutTreeTutorialState.ShowNavigatorTree)]
    [InlineData(TutorialType.MiningTutorial, "FirstBoulder", "StonePickaxe", MiningTutorialState.ShowNavigatorRock)]
    public void WhoHasOpenedThePanelHimselfAndClosesItWithTheLitButtonIsLedOn(TutorialType lesson, string? quest, string? itemId, Enum state)
    {
        Begin(lesson - 1, Convert.ToInt32(state), "[0,1,2,3,4,5,6]", quest is null ? [] : [new() { dataId = BaseGameData.MakeDataId(quest) }]);
        if (itemId is not null)
            Make(itemId);
        AssertLed(() => Progress.TutorialTypeFinish == lesson || Hero.EquipWeapons.rightHand.GetItem()?.Id == itemId);
    }

    [Fact]
    public void SoIsWhoTakesHisSwordAgainstWolves()
    {
        Begin(TutorialType.CreateKnifeTutorial, (int)KillWolfTutorialState.ShowNavigatorWolf,
            "[0,1,2,3,4,5,6]", [new() { dataId = BaseGameData.MakeDataId("ThreeWolves") }]);
        var sword = Hero.EquipWeapons.rightHand;
        Hero.EquipWeapons = new EquipWeapons { rightHand = CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("StonePickaxe")]) };
        Hero.IncreaseItems(sword);
        AssertLed(() => Hero.EquipWeapons.rightHand.dataId == sword.dataId);
    }

    [Fact]
    public void SoIsWhoHasMadeHisFirstPouch()
    {
        Begin(TutorialType.LearnAboutAutoCombat, -1, "[0,1,2,3,4,6]",
            [new() { dataId = BaseGameData.MakeDataId("GrassForAPouch"), isComplete = true }, new() { dataId = BaseGameData.MakeDataId("APouch") }]);
        Make("bag_basic_pouch");
        AssertLed(() => Hero.CountNonEquipItems("bag_basic_pouch") == 0);
    }

    [Fact]
    public void NobodyStaysInTheDarkWhenNothingFollowsHisPress()
    {
        Enter();
        var focus = Finish(UIManager.Instance!.CreateDialog<UIFocusSystemPanel>())!.FocusSystem;
        var lost = 0;
        focus.SetCallbackOnLost(() => lost++);
        focus.WaituntilClickFocusTranform(GenericLayoutPanel.Instance!.StorageButton!.Transform, EShapeType.RECT, () => { });
        Step(200);
        Assert.Equal(0, lost); // he may take his time
        Click(focus.buttonTutorial);
        Step(60); // 3 seconds: a server may have to answer
        Assert.Equal(0, lost);
        Step(30);
        Assert.Equal(1, lost);
    }

    private void Begin(TutorialType finished, int state, string played, List<CharacterQuest> quests)
    {
        Preferences.SetString(MainTutorialManager.saveTutorialKey, Json.ToJson(new[]
        {
            new SaveTutorial { CharacterName = "Eve", TutorialTypeFinish = finished, TutorialPocess = state },
        }));
        Preferences.SetString(SideTutorialManager.saveSideTutorialkey, played);
        var eve = NewCharacter("Guardian", "Eve");
        eve.Quests = quests;
        PlayAlone(eve);
        StepUntil(() => TutorialManager.Instance.MainTutorialManager is not null, "no lessons");
    }

    private static void Make(string itemId)
    {
        var item = GameInstance.Items[BaseGameData.MakeDataId(itemId)];
        Hero.IncreaseItems(CharacterItem.Create(item));
        Hero.OnCraftDone(item, 1, "");
    }

    private static void AssertLed(Func<bool> isThere)
    {
        Follow(() => Scenes.FindFirst<UIFocusSystemPanel>() is not null);
        Step(3);

        GenericLayoutPanel.Instance!.OpenCharacterPopup().Forget(); // its key went down a moment before the lesson took it
        Step(2);
        Assert.NotNull(CharacterPopup.Instance);
        Click(First<UIFocusSystemPanel>().FocusSystem.buttonTutorial);
        Assert.Null(CharacterPopup.Instance);

        Follow(isThere);
        Step(10);
        Assert.False(TutorialManager.Instance.Panel!.IsHeld);
        Assert.Null(Scenes.FindFirst<UIFocusSystemPanel>());
    }

    /// <summary>Presses what is lit, like a player who waits for a moment each time.</summary>
    private static void Follow(Func<bool> isThere)
    {
        for (var i = 0; i < 60 && !isThere(); i++)
        {
            if (Scenes.FindFirst<DialogueSystemPopup>() is { } said)
                Click(said.btnSkip);
            else if (Scenes.FindFirst<UIFocusSystemPanel>() is { } shown)
                Click(shown.FocusSystem.buttonTutorial);
            Step(15);
        }
        Assert.True(isThere(), "the lesson stands still");
    }
}
