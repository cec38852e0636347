namespace Torvane;

/// <summary>Gives an object the component that makes it a character's model, for tools that make new characters.</summary>
public partial interface ICharacterModelFactory
{
    string Name { get; }

    DimensionType DimensionType { get; }

    bool ValidateSourceObject(GameObject obj);

    BaseCharacterModel Setup(GameObject obj);
}
