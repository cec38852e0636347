namespace Torvane;

public partial struct ActionRestriction
{
}
