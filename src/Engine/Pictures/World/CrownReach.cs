namespace Engine.Pictures;

/// <summary>
/// Metres up to which a tree shows each form of its crown, if it is as large as its model. Twice as large a tree has leaves twice as
/// large, so it does so from twice as far.
/// </summary>
/// <param name="Finest">Counted from its own stem: in a wood all of them would be too many.</param>
/// <param name="Leaves">Up to which it has all of its leaves.</param>
/// <param name="Tufts">Up to which it has tufts with larger leaves; then its lobes are few facets.</param>
public sealed record CrownReach(float Finest, float Leaves, float Tufts);
