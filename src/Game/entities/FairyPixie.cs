namespace Torvane;

public partial struct FairyPixie
{
}
