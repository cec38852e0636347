namespace Torvane;

public partial class Map01Controller : BaseMapController;
