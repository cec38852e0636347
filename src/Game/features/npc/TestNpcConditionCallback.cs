namespace Torvane;

/// <summary>An example of something that conversations can ask.</summary>
public partial class TestNpcConditionCallback : Definition, INpcConditionTarget
{
    public bool Test(string id)
    {
        Log.Info($"Test callback: {id}");
        return true;
    }
}
