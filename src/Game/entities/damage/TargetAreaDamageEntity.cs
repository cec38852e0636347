namespace Torvane;

public partial class TargetAreaDamageEntity : AreaDamageEntity
{
}
