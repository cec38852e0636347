/*
 * Each frame asks the controller which tree or boulder is at hand and shows one of two prompts:
 * strike when a fitting tool is in hand, takeTool when it isn't. Both are hidden while a panel is
 * open or there is no work. The texts are rebuilt only when the work, the readiness or the
 * language changes.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Names the key for the tree or boulder that the character stands at, or for the tool that it takes.</summary>
public sealed class WorkHint : Component
{
    [Authored] private GameObject strike = null!;
    [Authored] private Label workVerb = null!;
    [Authored] private Label workName = null!;
    [Authored] private GameObject takeTool = null!;
    [Authored] private KeyCap toolKey = null!;
    [Authored] private Label toolText = null!;

    private (HarvestableEntity?, bool, string?) shown;

    protected override void OnFrame()
    {
        var controller = BasePlayerCharacterController.Singleton as BrevantCharacterController;
        var work = controller.Exists() && PanelAccess.IsNoneOpen ? controller.FindWorkAtHand() : null;
        if (work is not null && controller!.FindPlantAtHand() is not null)
            work = null; // the key for picking up is named already
        var isReady = work is not null && Tools.IsInHandFor(work, controller!.PlayingCharacterEntity!);
        strike.SetActive(isReady);
        takeTool.SetActive(work is not null && !isReady);
        // The language belongs to it, or the labels would keep the old one after a switch at the
        // same tree.
        var now = (work, isReady, LanguageManager.CurrentLanguageKey);
        if (shown == now)
            return;
        shown = now;
        workName.Text = BuildingHint.WithinSentence(work?.Title ?? "");
        // Nobody attacks a stone.
        workVerb.Text = LocalizeManager.Instance.GetText(Tools.FindBest(work?.harvestable)?.Id == "PickaxeType" ? "TEXT_BREAK_STONE" : "TEXT_CHOP_TREE");
        // Only the takeTool prompt needs what follows, and without work there is nothing to find a
        // tool for.
        if (work is null || isReady)
            return;
        var (tool, button) = Tools.FindFor(work, controller!.PlayingCharacterEntity!);
        toolKey.Show(button, "");
        toolText.Text = TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_TAKE_IN_HAND"), tool);
    }
}
