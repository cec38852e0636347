namespace Torvane;

public partial struct UpdateTimeOfDayMessage
{
}
