using Engine.Widgets;

namespace Brevant;

public partial class ExampleStat : Component
{
    public Slider slider = null!;

    public void SetData(string nameStat, int value) => slider.Value = value;

    public void ClearData() => slider.Value = 0;
}
