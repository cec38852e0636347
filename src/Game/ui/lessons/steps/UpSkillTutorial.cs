/*
 * Shows the player round the skill page of the character popup: the crafting category, the skill
 * points, a skill and its details, then four more categories and a farewell. AddStates ties each
 * state to words, often with a place to press or look at, and the end of the words changes to the
 * next state. The panel is looked up anew whenever it is needed, and a place that isn't found is
 * passed over while its words are still said.
 */
using Brevant;

namespace Torvane;

/// <summary>What skills there are, and what raises them.</summary>
public class UpSkillTutorial(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : TourTutorial<UpSkillTutorialState>(tutorialPanel, tutorialType, CharacterPopup.ECharacterPopupPage.Skill)
{
    /// <summary>
    /// Null while the popup is closed or when the page's panel is of another kind.
    /// </summary>
    private UICharacterSkills? Skills => (Panel as UISkillPanel)?.UICharacterSkill;

    /// <summary>Of the first skill on the page.</summary>
    private Engine.Widgets.Button? InfoButton =>
        Skills?.FilterSkills.ListCharacterSkillPooling is [{ GameObject.ActiveSelf: true } first, ..] ? first.DialogInfoButton : null;

    /// <summary>Whoever has raised one knows.</summary>
    protected override bool IsKnown => HasRaised(GameInstance.PlayingCharacter?.Skills);

    protected override int ReadProgress() => -1;

    protected override void AddStates()
    {
        // The path doesn't follow the enum's numbers here: it goes from OpenInventory (1) to
        // IntroduceCrafting (3), back to IntroduceUpSkill (2), and on to IntroduceSkillPoint (4).
        On(UpSkillTutorialState.OpenInventory, () =>
            Say(UpSkillTutorialState.OpenInventory, () => OpenPage(UpSkillTutorialState.IntroduceCrafting).Forget(EndLessons)));
        On(UpSkillTutorialState.IntroduceCrafting, () => IntroduceCrafting().Forget(EndLessons));
        On(UpSkillTutorialState.IntroduceUpSkill, () =>
            Say(UpSkillTutorialState.IntroduceUpSkill, () => state.Change(UpSkillTutorialState.IntroduceSkillPoint)));
        On(UpSkillTutorialState.IntroduceSkillPoint, () =>
            Explain(Skills?.SkillPointTranform, UpSkillTutorialState.IntroduceSkillPoint, UpSkillTutorialState.IntroduceClickSkill).Forget(EndLessons));
        On(UpSkillTutorialState.IntroduceClickSkill, () => Mention(
            InfoButton?.Transform, UpSkillTutorialState.IntroduceClickSkill, () => state.Change(UpSkillTutorialState.IntroduceInfo)).Forget(EndLessons));
        On(UpSkillTutorialState.IntroduceInfo, () => IntroduceInfo().Forget(EndLessons));
        // ShowCategory goes on to at + 1, so these four must keep consecutive numbers, 7 to 10,
        // with FareWellUpskill right after them at 11.
        ShowCategory(UpSkillTutorialState.IntroduceCooking, ESkillCategory.skill_cooking);
        ShowCategory(UpSkillTutorialState.IntroduceGathering, ESkillCategory.skill_gathering);
        ShowCategory(UpSkillTutorialState.IntroduceHunting, ESkillCategory.skill_hunting);
        ShowCategory(UpSkillTutorialState.IntroduceHerbalism, ESkillCategory.skill_herbalism);
        On(UpSkillTutorialState.FareWellUpskill, () =>
        {
            // Nothing is pointed at during the farewell. Finish closes the focus again, which does
            // no harm because CloseFocus checks that it exists.
            CloseFocus();
            Say(UpSkillTutorialState.FareWellUpskill, Finish);
        });
    }

    private static bool HasRaised(IList<CharacterSkill>? skills)
    {
        // A missing list makes the comparison false, so it counts as nothing raised.
        for (var i = 0; i < skills?.Count; i++)
        {
            if (skills[i].level > 0)
                return true;
        }
        return false;
    }

    private async Task IntroduceCrafting()
    {
        Skills?.FilterSkills.ResetFilterSkillList();
        if (FindToggle(ESkillCategory.skill_crafting) is { } toggle)
            await Pressed(await Focus(), toggle);
        Say(UpSkillTutorialState.IntroduceCrafting, () => state.Change(UpSkillTutorialState.IntroduceUpSkill));
    }

    private async Task IntroduceInfo()
    {
        if (InfoButton is { } button)
        {
            // The opening is recognised by SkillDialogPopup.Instance, so a popup left open from
            // before would pass for the result of this press.
            SkillDialogPopup.Instance?.Close();
            await Opened(await Focus(), button, () => SkillDialogPopup.Instance);
        }
        await Explain(SkillDialogPopup.Instance?.UICharacterSkill.Transform, UpSkillTutorialState.IntroduceInfo, UpSkillTutorialState.IntroduceCooking);
    }

    // The page changes with the words.
    private void ShowCategory(UpSkillTutorialState at, ESkillCategory category) => On(at, () =>
    {
        var toggle = FindToggle(category);
        // Mention only points, and its click does nothing, so the category is switched here and
        // not by the player.
        toggle?.SetOn(true);
        Mention(toggle?.Transform, at, () => state.Change(at + 1)).Forget(EndLessons);
    });

    /// <summary>
    /// Null if the panel is gone or has no such category; callers then go on with the words alone.
    /// </summary>
    private Engine.Widgets.Toggle? FindToggle(ESkillCategory category) =>
        Skills?.FilterSkills.listToggleCategory.Find(entry => entry.Type == category)?.Toggle;
}

public enum UpSkillTutorialState
{
    CheckCondition = 0,
    OpenInventory = 1,
    IntroduceUpSkill = 2,
    IntroduceCrafting = 3,
    IntroduceSkillPoint = 4,
    IntroduceClickSkill = 5,
    IntroduceInfo = 6,
    IntroduceCooking = 7,
    IntroduceGathering = 8,
    IntroduceHunting = 9,
    IntroduceHerbalism = 10,
    FareWellUpskill = 11,
    End = 12,
}
