namespace Torvane;

public partial class UINpcEntity : UIBaseGameEntity<NpcEntity>;
