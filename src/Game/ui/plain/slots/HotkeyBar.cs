/*
 * Makes the hotkey slots and starts whatever a key stands for. Use serves both keys and clicks: a
 * learnt skill with aim controls of its own goes to SkillAim, and the rest goes to the character's
 * controller. A new character gets skills and usable items laid out in OnStarted, which fills the
 * slots that OnCreated made.
 */
using Engine.Devices;
using Torvane;

namespace Brevant;

/// <summary>Ten places for the number keys.</summary>
public sealed class HotkeyBar : Component
{
    private const int Places = 10;

    [Authored] private HotkeySlot slot = null!;

    private readonly List<HotkeySlot> slots = [];

    public IReadOnlyList<HotkeySlot> Slots => slots;

    /// <param name="key">The key that is still down, if it was one.</param>
    public static void Use(HotkeyType type, string relateId, Key? key = null)
    {
        if (BasePlayerCharacterController.Singleton is not { } controller || !controller.Exists())
            return;
        // A skill at level 0 falls through to the controller even if it has aim controls.
        if (type == HotkeyType.Skill
            && GameInstance.Skills.TryGetValue(BaseGameData.MakeDataId(relateId), out var skill)
            && skill.HasCustomAimControls()
            && GameInstance.PlayingCharacterEntity!.CachedData.Skills.GetValueOrDefault(skill) is > 0 and var level)
            PlainGameplay.Current?.SkillAim.Begin(skill, level, key);
        else
            controller.UseHotkey(type, relateId, default);
    }

    /// <summary>On the first free key.</summary>
    public void Assign(CharacterItem item) => (slots.Find(entry => entry.IsEmpty) ?? slots[^1]).Assign(item);

    // Who is new finds something on the keys.
    protected override void OnStarted()
    {
        if (GameInstance.PlayingCharacterEntity is not { Level: 1, Exp: 0, Hotkeys.Count: 0 } player)
            return;
        // Shared by both loops, so the items follow the skills: three skills take keys 1 to 3 and
        // the first usable item gets 4. Once the slots are full, the rest is passed over.
        var next = 0;
        foreach (var (skill, level) in player.CachedData.Skills)
        {
            // Rolling has a key of its own.
            if (next < slots.Count && level > 0 && skill is { IsActive: true, canEquip: true, HarvestType: HarvestType.None } and not DodgeRollSkill)
                slots[next++].Assign(skill);
        }
        foreach (var item in player.NonEquipItems)
        {
            if (next < slots.Count && item.GetUsableItem() is not null)
                slots[next++].Assign(item);
        }
    }

    protected override void OnCreated()
    {
        for (var i = 1; i <= Places; i++)
        {
            var made = slot.Copy(GameObject);
            made.GameObject.SetActive(true);
            // Numbers start at 1 and the list at 0, so slots[9] is number 10.
            made.SetNumber(i);
            slots.Add(made);
        }
    }
}
