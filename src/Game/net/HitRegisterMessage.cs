namespace Torvane;

public partial struct HitRegisterMessage
{
}
