namespace Torvane;

public partial class UIDamageableEntity : UIDamageableEntity<DamageableEntity>;
