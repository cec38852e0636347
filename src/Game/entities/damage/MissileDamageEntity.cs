namespace Torvane;

public partial class MissileDamageEntity : BaseDamageEntity
{
}
