namespace Torvane;

public partial class ThrowableDamageEntity : BaseDamageEntity
{
}
