namespace Engine.Pictures;

/// <summary>
/// The planes along which the stone has broken on one stretch of a wall. All rocks there share them, so that their light sides
/// look one way and their dark ones another, and one sees a mountain and not a row of blocks.
/// </summary>
/// <param name="Side">To which side the narrow, steep faces look: -1 or 1.</param>
/// <param name="Dip">How far clefts lean aside for each metre of height.</param>
/// <param name="Wide">How far a wide face turns from the wall, and a narrow one.</param>
/// <param name="Fall">How steeply their tops fall to the other side.</param>
/// <param name="Bed">At which height a soft bed has left a ledge; others lie above and below it.</param>
internal readonly record struct RockJoints(int Side, float Dip, float Wide, float Narrow, float Fall, float Bed)
{
    private const float Gentlest = 0.15f;

    /// <summary>Whether its rocks end in terraces, on which a wood has room.</summary>
    public bool AreLevel => Fall < Gentlest;
}
