namespace Torvane;

/// <summary>The hit boxes on characters' models.</summary>
public partial class CharacterHitBox : DamageableHitBox;
