namespace Torvane;

public partial struct ResistanceIncremental
{
}
