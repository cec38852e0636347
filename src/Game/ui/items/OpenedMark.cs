/*
 * Compares its item, skill or bundle with the open cards in each frame and switches the mark to
 * match, so no card has to report that it opens or closes.
 */
using Torvane;

namespace Brevant;

/// <summary>Shows at a slot or a row that its card is open.</summary>
public sealed class OpenedMark : Component
{
    [Authored] private UICharacterItem? item;
    [Authored] private UICharacterSkill? skill;
    [Authored] private UICashShopItem? bundle;
    [Authored] private GameObject mark = null!;

    /// <summary>
    /// A field left null drops out of the test. For skills and bundles an existing Instance isn't
    /// enough, its object must be active too.
    /// </summary>
    private bool IsOpen =>
        item is not null && (ItemDialogPopup.Instance?.Shows(item) == true || ItemBluePrintPopup.Instance?.Shows(item) == true)
        || skill?.Skill is { } shown && SkillDialogPopup.Instance is { GameObject.ActiveInHierarchy: true } card && card.UICharacterSkill.Skill == shown
        || bundle is not null && ItemCashshopDetailPopup.Instance is { GameObject.ActiveInHierarchy: true } offer && offer.uiCashshopItem.Data == bundle.Data;

    protected override void OnFrame() => mark.SetActive(IsOpen);
}
