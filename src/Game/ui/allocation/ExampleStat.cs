using Engine.Widgets;

namespace Brevant;

/// <summary>A bar as long as the points that go there. Without any it isn't there.</summary>
public partial class ExampleStat : Component
{
    public Slider slider = null!;

    public void SetData(string nameStat, int value)
    {
        slider.Value = value;
        GameObject.SetActive(value > 0);
    }

    public void ClearData() => SetData("", 0);
}
