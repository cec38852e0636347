namespace Brevant;

/// <summary>There is no house yet.</summary>
public partial class ActivatingHome() : HomeScreenState("BeginHouse")
{
    public BeginHouse? beginHouse => Screen as BeginHouse;
}
