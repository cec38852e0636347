namespace Torvane;

public partial struct RandomCharacterStats
{
}
