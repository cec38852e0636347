namespace Torvane;

public partial class ProjectileDamageEntity : MissileDamageEntity
{
}
