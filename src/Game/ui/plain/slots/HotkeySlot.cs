/*
 * Ties one number key to an item or skill in the playing character's hotkey list. Hotkey finds the
 * binding by hotkeyId; on each frame Follow turns a changed binding into a definition, ShowState
 * draws its count or level and its cooldown, and a key press goes to HotkeyBar.Use. Assigning and
 * clearing go through the character, and the slot shows the result once the hotkey list has it.
 * SetNumber must come first, since it sets both hotkeyId and key.
 */
using System.Globalization;
using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A number key, and the item or skill that it uses.</summary>
public sealed class HotkeySlot : PlainSlot
{
    [Authored] private Label number = null!;

    private string hotkeyId = "";
    private Key key;
    private string shownId = "";
    private BaseItem? item;
    private BaseSkill? skill;

    /// <summary>
    /// Searched anew at each read. An entry of type None counts as no binding at all.
    /// </summary>
    private CharacterHotkey? Hotkey
    {
        get
        {
            if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists())
                return null;
            var hotkeys = player.Hotkeys;
            for (var i = 0; i < hotkeys.Count; i++)
            {
                if (hotkeys[i].hotkeyId == hotkeyId)
                    return hotkeys[i].type == HotkeyType.None ? null : hotkeys[i];
            }
            return null;
        }
    }

    public override bool IsEmpty => Hotkey is null;

    protected override bool IsUsedByOneClick => true;

    /// <summary>From 1 to 10, whose key is 0.</summary>
    public void SetNumber(int newNumber)
    {
        hotkeyId = newNumber.ToString(CultureInfo.InvariantCulture);
        // 3 gives Digit3 and 10 gives Digit0, which relies on the digit keys following one another
        // in Key. The hotkeyId keeps the full number, 10.
        key = Key.Digit0 + newNumber % 10;
        number.Text = $"{newNumber % 10}";
    }

    public void Assign(CharacterItem newItem) => GameInstance.PlayingCharacterEntity?.AssignItemHotkey(hotkeyId, newItem);

    public void Assign(BaseSkill newSkill) => GameInstance.PlayingCharacterEntity?.CallServerAssignHotkey(hotkeyId, HotkeyType.Skill, newSkill.Id);

    protected override void OnFrame()
    {
        var hotkey = Hotkey;
        // Runs even without a hotkey, so that a freed key loses its icon before the method
        // returns.
        Follow(hotkey);
        if (hotkey is null)
            return;
        ShowState(hotkey);
        if (Keyboard.WentDown(key) && !PlainGameplay.AreKeysTaken)
            HotkeyBar.Use(hotkey.type, hotkey.relateId, key);
    }

    /// <summary>
    /// Returns whether the source could be taken. An item must be wearable or usable, and a skill
    /// must be learnt, equippable and not passive.
    /// </summary>
    protected override bool Take(PlainSlot source)
    {
        if (GameInstance.PlayingCharacterEntity is not { } player)
            return false;
        switch (source)
        {
            case ItemSlot { Item: { } newItem } when newItem.GetEquipmentItem() is not null || newItem.GetUsableItem() is not null:
                Assign(newItem);
                return true;
            case SkillSlot { Skill: { IsPassive: false, canEquip: true } newSkill, Level: > 0 }:
                Assign(newSkill);
                return true;
            case HotkeySlot other when other.Hotkey is { } theirs:
                // Read before the first call, which may change what Hotkey returns. Two bound keys
                // swap; if this one is free, the other is sent None, so the binding moves instead
                // of being doubled.
                var own = Hotkey;
                player.CallServerAssignHotkey(hotkeyId, theirs.type, theirs.relateId);
                return player.CallServerAssignHotkey(other.hotkeyId, own?.type ?? HotkeyType.None, own?.relateId ?? "");
            default:
                return false;
        }
    }

    /// <summary>
    /// Follow sets at most one of the two, by the type of the hotkey.
    /// </summary>
    protected override (string Title, string Text) Describe() =>
        skill is not null ? ItemTexts.Describe(skill, SkillLevel(skill))
        : item is not null ? (item.Title, item.Description)
        : ("", "");

    protected override void Use()
    {
        if (Hotkey is { } hotkey)
            HotkeyBar.Use(hotkey.type, hotkey.relateId);
    }

    /// <summary>
    /// A key has no menu, so asking for one frees the key, just as throwing it away does.
    /// </summary>
    protected override void OpenMenu() => Clear();

    protected override void ThrowAway() => Clear();

    private void Clear() => GameInstance.PlayingCharacterEntity?.UnAssignHotkey(hotkeyId);

    // The definition is looked up only when the key has another meaning.
    private void Follow(CharacterHotkey? hotkey)
    {
        var relateId = hotkey?.relateId ?? "";
        if (relateId == shownId)
            return;
        shownId = relateId;
        var dataId = relateId.Length > 0 ? BaseGameData.MakeDataId(relateId) : 0;
        skill = hotkey?.type == HotkeyType.Skill ? GameInstance.Skills.GetValueOrDefault(dataId) : null;
        // The id may stand for a definition or for one owned item. The definition is tried first,
        // and only if there is none are the character's belongings searched.
        item = hotkey?.type == HotkeyType.Item ? GameInstance.Items.GetValueOrDefault(dataId) ?? FindOwned(relateId)?.GetItem() : null;
        Show(skill?.Icon ?? item?.Icon, 0);
        // Reset here because ShowState sets the wait only while there is a skill or an item.
        wait.Fill = 0;
    }

    private void ShowState(CharacterHotkey hotkey)
    {
        if (skill is not null)
        {
            var level = SkillLevel(skill);
            // A skill at level 0 stays on its key but is drawn faint.
            icon.Colour = level > 0 ? Colour.White : new Colour(1, 1, 1, 0.35f);
            wait.Fill = CoolDowns.OfSkill(skill, level);
        }
        else if (item is not null)
        {
            // Equipment is counted as 1 and so is not drawn faint. Other items are summed over the
            // bag: stacks of 20 and 5 give 25.
            var count = item.IsEquipment() ? 1 : Count(item.DataId);
            icon.Colour = count > 0 ? Colour.White : new Colour(1, 1, 1, 0.35f);
            Show(item.Icon, count);
            wait.Fill = CoolDowns.OfItem(item.DataId);
        }
    }

    private static int SkillLevel(BaseSkill skill) => GameInstance.PlayingCharacterEntity!.CachedData.Skills.GetValueOrDefault(skill);

    private static int Count(int dataId)
    {
        var items = GameInstance.PlayingCharacterEntity!.NonEquipItems;
        var count = 0;
        for (var i = 0; i < items.Count; i++)
        {
            if (items[i].dataId == dataId)
                count += items[i].amount;
        }
        return count;
    }

    /// <summary>
    /// Looks in the bag, among the worn items and in both hands of each weapon set, in use or not.
    /// Gives null if the id is found nowhere.
    /// </summary>
    private static CharacterItem? FindOwned(string id)
    {
        var player = GameInstance.PlayingCharacterEntity!;
        return player.NonEquipItems
            .Concat(player.EquipItems)
            .Concat(player.SelectableWeaponSets.SelectMany(set => new[] { set.rightHand, set.leftHand }))
            .FirstOrDefault(owned => owned.id == id);
    }
}
