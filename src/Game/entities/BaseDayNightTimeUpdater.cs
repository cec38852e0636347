namespace Torvane;

public abstract partial class BaseDayNightTimeUpdater : Definition
{
}
