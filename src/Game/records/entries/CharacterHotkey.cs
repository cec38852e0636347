using Engine.Net;

namespace Torvane;

/// <summary>What a place of the hotkey bar is bound to.</summary>
public partial class CharacterHotkey : INetRecord
{
    public static readonly CharacterHotkey Empty = new();

    public string hotkeyId = "";
    public HotkeyType type;

    /// <summary>The id of the skill or item; of equipment the one piece that is meant.</summary>
    public string relateId = "";

    public static CharacterHotkey Create(string hotkeyId, CharacterSkill characterSkill) =>
        new() { hotkeyId = hotkeyId, type = HotkeyType.Skill, relateId = characterSkill.GetSkill()!.Id };

    public static CharacterHotkey Create(string hotkeyId, CharacterItem characterItem) => new()
    {
        hotkeyId = hotkeyId,
        type = HotkeyType.Item,
        relateId = characterItem.GetEquipmentItem() is null ? characterItem.GetItem()!.Id : characterItem.id,
    };

    public CharacterHotkey Clone() => new() { hotkeyId = hotkeyId, type = type, relateId = relateId };
}
