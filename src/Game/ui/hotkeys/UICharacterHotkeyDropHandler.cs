/*
 * Assigns what is dropped on a hotkey, and swaps when it came from another hotkey. OnDrop checks
 * the place, the drag handler and the player, then asks the hotkey whether it accepts the skill,
 * guild skill or item. Only after the assignment does the source hotkey receive what lay here
 * before.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>Takes skills and items that are let go over a hotkey. Two hotkeys change places, unless this one refuses.</summary>
public partial class UICharacterHotkeyDropHandler : Component, IDrop
{
    public UICharacterHotkey? uiCharacterHotkey;

    public RectTransform DropRect => (RectTransform)Transform;

    public void OnDrop(PointerEvent eventData)
    {
        if (!uiCharacterHotkey.Exists())
        {
            Log.Warning("[UICharacterHotkeyDropHandler] `uiCharacterHotkey` is empty");
            return;
        }
        if (!DropRect.Contains(eventData.Position)
            || eventData.Dragged?.Get<UIDragHandler>() is not { CanDrop: true } handler
            || GameInstance.PlayingCharacterEntity is not { } player)
            return;
        // Set before the hotkey is asked, so a drop that it refuses still counts as dropped.
        handler.IsDropped = true;
        // Read before anything is assigned, because the swap needs the old content.
        var (id, before) = (uiCharacterHotkey.hotkeyId, uiCharacterHotkey.Data);
        UICharacterHotkey? source = null;
        // A handler that matches no case leaves source null, so nothing is assigned.
        switch (handler)
        {
            case UICharacterSkillDragHandler { CacheUI: { } skill } dragged:
                if (!uiCharacterHotkey.CanAssignCharacterSkill(skill.CharacterSkill))
                    return;
                // Null when the skill was dragged from somewhere other than a hotkey; then there
                // is nothing to swap back.
                source = dragged.Location == UICharacterSkillDragHandler.SourceLocation.Hotkey ? dragged.UIHotkey : null;
                player.AssignSkillHotkey(id, skill.CharacterSkill);
                break;
            case UIGuildSkillDragHandler { CacheUI.GuildSkill: { } skill } dragged:
                if (!uiCharacterHotkey.CanAssignGuildSkill(skill))
                    return;
                source = dragged.Location == UIGuildSkillDragHandler.SourceLocation.Hotkey ? dragged.UIHotkey : null;
                player.AssignGuildSkillHotkey(id, skill);
                break;
            case UICharacterItemDragHandler { CacheUI: { } item } dragged:
                if (!uiCharacterHotkey.CanAssignCharacterItem(item.CharacterItem))
                    return;
                source = dragged.Location == UICharacterItemDragHandler.SourceLocation.Hotkey ? dragged.UIHotkey : null;
                player.AssignItemHotkey(id, item.CharacterItem);
                break;
        }
        // If skill S is dragged from key B onto key A, which holds potion P, A takes S and B is
        // sent P. If A was empty, B is sent None and an empty id, which clears it.
        if (source.Exists())
            player.CallServerAssignHotkey(source.hotkeyId, before?.type ?? HotkeyType.None, before?.relateId ?? "");
    }

    /// <summary>
    /// A hotkey set beforehand is kept; otherwise the one on the same object is used.
    /// </summary>
    protected override void OnStarted() => uiCharacterHotkey ??= Get<UICharacterHotkey>();
}
