namespace Torvane;

public partial struct ResistanceRandomAmount
{
}
