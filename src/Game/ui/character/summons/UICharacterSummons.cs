/*
 * Lists the summons of a character, rebuilt whole by UpdateData. IsRow lets the first summon of
 * each skill have a row and stacks later ones onto it, and Fill moves pets to the top. While
 * enabled, the list follows the playing character's entity and rebuilds at each
 * onSummonsOperation.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Who serves the player's character: pets first, and what one skill has called in one row.</summary>
public partial class UICharacterSummons : CharacterRecordList<CharacterSummon?, UICharacterSummon, UICharacterSummonSelectionManager>
{
    private readonly Dictionary<int, UICharacterSummon> bySkill = [];

    private BasePlayerCharacterEntity? followed;

    public ICharacterData? Character { get; protected set; }

    protected override ICharacterData? Owner => Character;

    public virtual void UpdateData(ICharacterData character)
    {
        Character = character;
        // Has to be empty before ShowRows. With rows left from the last time, a skill's first
        // summon would be stacked onto an old row and get none of its own.
        bySkill.Clear();
        ShowRows([.. character.Summons]);
    }

    public void UpdateOwningCharacterData()
    {
        if (GameInstance.PlayingCharacter is { } character)
            UpdateData(character);
    }

    protected override object? IdOf(CharacterSummon? record) => record is { objectId: not 0 } ? record.objectId : null;

    protected override bool IsRow(UICharacterSummon row, CharacterSummon? record)
    {
        // Anything not called by a skill, a null record included, has a row to itself.
        if (record is not { type: SummonType.Skill })
            return true;
        if (!bySkill.TryGetValue(record.dataId, out var first))
        {
            bySkill.Add(record.dataId, row);
            return true;
        }
        // The first row must be set up before this, because its Setup clears the stack.
        first.AddStackingEntry(record);
        return false;
    }

    protected override void Fill(UICharacterSummon row, CharacterSummon? record, int index)
    {
        base.Fill(row, record, index);
        // Each pet goes to the very top, so pets filled as A, B stand as B, A.
        if (record is { type: SummonType.PetItem })
            row.Transform.SiblingIndex = 0;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        UpdateOwningCharacterData();
        // Kept so that OnDisabled unsubscribes from this same entity, whoever is played by then.
        followed = GameInstance.PlayingCharacterEntity;
        followed?.onSummonsOperation += OnSummonsOperation;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        followed?.onSummonsOperation -= OnSummonsOperation;
        followed = null;
    }

    private void OnSummonsOperation(SyncListOperation operation, int index) => UpdateOwningCharacterData();
}
