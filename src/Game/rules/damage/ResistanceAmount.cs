namespace Torvane;

public partial struct ResistanceAmount
{
}
