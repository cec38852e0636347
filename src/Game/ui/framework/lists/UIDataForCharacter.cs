namespace Torvane;

/// <summary>Shows a record of a character: an item, a skill, a buff.</summary>
public abstract partial class UIDataForCharacter<T> : UISelectionEntry<T>
{
    private ICharacterData? _character;

    /// <summary>The player's own if nobody else's was stated.</summary>
    public ICharacterData? Character { get => _character ?? GameInstance.PlayingCharacter; protected set => _character = value; }

    /// <summary>The record's place in the character's list.</summary>
    public int IndexOfData { get; protected set; }

    public virtual void Setup(T data, ICharacterData? character, int indexOfData)
    {
        Character = character;
        IndexOfData = indexOfData;
        Data = data;
    }

    public bool IsOwningCharacter() => Character is { } character && GameInstance.PlayingCharacter is { } playing && character.Id == playing.Id;
}
