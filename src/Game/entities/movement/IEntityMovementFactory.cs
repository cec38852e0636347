namespace Torvane;

/// <summary>Gives an object what moves it, for tools that make new entities.</summary>
public partial interface IEntityMovementFactory
{
    string Name { get; }

    DimensionType DimensionType { get; }

    bool ValidateSourceObject(GameObject obj);

    IEntityMovementComponent Setup(GameObject obj, ref Bounds bounds);
}
