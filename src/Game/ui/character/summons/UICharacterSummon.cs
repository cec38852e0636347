/*
 * Shows one summon: its title, icon, remaining time, figure, and how many share the row. Setup
 * takes the record and empties the stack; further summons of the same skill are then added through
 * AddStackingEntry. The time is counted down locally in OnFrame, while UpdateUI and UpdateData
 * bring it back to the record's value when it has run out or lies too far below.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>Who serves the character, and for how long. One entry stands for all that the same skill has called.</summary>
public partial class UICharacterSummon : UIDataForCharacter<CharacterSummon?>
{
    public UILocaleKeySetting formatKeyTitle = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeySummonRemainsDuration = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeySummonStack = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public TextWrapper? uiTextTitle;
    public Image? imageIcon;
    public TextWrapper? uiTextRemainsDuration;
    public TextWrapper? uiTextStack;
    public UICharacter? uiCharacter;
    public AuthoredEvent onTypeIsSkill = new();
    public AuthoredEvent onTypeIsPet = new();
    public AuthoredEvent onStackEntriesEmpty = new();
    public AuthoredEvent onStackEntriesNotEmpty = new();

    /// <summary>
    /// Holds the others of the row by objectId. The row's own summon isn't in it.
    /// </summary>
    private readonly Dictionary<uint, CharacterSummon> stackingEntries = [];
    private readonly ShownNumber shownRemains = new();

    private float summonRemainsDuration;

    public CharacterSummon? CharacterSummon => Data;

    public override void Setup(CharacterSummon? data, ICharacterData? character, int indexOfData)
    {
        base.Setup(data, character, indexOfData);
        // The stack belongs to the former record. Kept, it would add that record's companions to
        // the new count.
        ClearStackingEntries();
    }

    public void AddStackingEntry(CharacterSummon summon)
    {
        // Set by key, so a summon that is added twice counts once.
        stackingEntries[summon.objectId] = summon;
        OnStackingEntriesUpdate();
    }

    public void RemoveStackingEntry(uint objectId)
    {
        stackingEntries.Remove(objectId);
        OnStackingEntriesUpdate();
    }

    public void ClearStackingEntries()
    {
        stackingEntries.Clear();
        OnStackingEntriesUpdate();
    }

    /// <summary>For a button. What a skill has called stays as long as the skill says.</summary>
    public void OnClickUnSummon()
    {
        // A summon of type Skill, or no record at all, sends nothing to the server.
        if (Data is { type: SummonType.PetItem or SummonType.Custom } summon)
            GameInstance.PlayingCharacterEntity?.CallServerUnSummon(summon.objectId);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // At zero, the next UpdateUI takes the record's time instead of going on from the old
        // count.
        summonRemainsDuration = 0;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // Stopping at zero hides the text and lets UpdateUI load the record's time again.
        summonRemainsDuration = Math.Max(0, summonRemainsDuration - Time.Delta);
        uiTextRemainsDuration?.SetGameObjectActive(summonRemainsDuration > 0);
        shownRemains.WriteLeft(uiTextRemainsDuration, formatKeySummonRemainsDuration, summonRemainsDuration);
    }

    protected override void UpdateUI()
    {
        // Only a count that has run out is loaded, so a running one isn't set back to the record's
        // number at each update.
        if (summonRemainsDuration <= 0 && Data is { } summon)
            summonRemainsDuration = summon.summonRemainsDuration;
    }

    protected override void UpdateData()
    {
        // A gap of up to a second is left alone, so the number doesn't jump. With 10 in the
        // record, a local 9.5 stays, while 8.5 becomes 10.
        if (Data is { } record && record.summonRemainsDuration - summonRemainsDuration > 1)
            summonRemainsDuration = record.summonRemainsDuration;
        // Stays null for a Custom summon or no record: the title is then the unknown one, neither
        // type event is raised, and uiCharacter is hidden because the entity isn't looked up.
        BaseGameData? source = null;
        switch (Data?.type)
        {
            case SummonType.PetItem:
                onTypeIsPet.Invoke();
                source = Data.GetPetItem() as BaseItem;
                break;
            case SummonType.Skill:
                onTypeIsSkill.Invoke();
                source = Data.GetSkill();
                break;
        }
        uiTextTitle?.Write(formatKeyTitle, source?.Title ?? LanguageManager.GetUnknowTitle());
        imageIcon.ShowIcon(source?.Icon);
        if (!uiCharacter.Exists())
            return;
        var entity = source is null ? null : Data?.CacheEntity;
        uiCharacter.SetVisible(entity.Exists());
        if (!entity.Exists())
            return;
        uiCharacter.ShowOther(entity);
    }

    private void OnStackingEntriesUpdate()
    {
        // One is added for the row's own summon, so two stacked entries show 3. The event below is
        // raised at each change of the stack, even if it was empty or filled before, so listeners
        // must bear repeats.
        uiTextStack?.Write(formatKeySummonStack, stackingEntries.Count + 1);
        (stackingEntries.Count == 0 ? onStackEntriesEmpty : onStackEntriesNotEmpty).Invoke();
    }
}
