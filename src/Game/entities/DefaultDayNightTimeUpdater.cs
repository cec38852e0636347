namespace Torvane;

public partial class DefaultDayNightTimeUpdater : BaseDayNightTimeUpdater
{
}
