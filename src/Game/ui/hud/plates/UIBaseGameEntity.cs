namespace Torvane;

/// <summary>For whatever there is.</summary>
public partial class UIBaseGameEntity : UIBaseGameEntity<BaseGameEntity>;
