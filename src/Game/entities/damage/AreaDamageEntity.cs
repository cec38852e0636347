namespace Torvane;

public partial class AreaDamageEntity : BaseDamageEntity
{
}
