using Engine.Widgets;

namespace Torvane;

/// <summary>A gauge that runs out before the refining begins.</summary>
public partial class UIBeginRefine : Component
{
    public Image gauge = null!;

    /// <summary>Seconds.</summary>
    public float fillDuration = 4;

    public UIRefineItem uiRefineItem = null!;

    /// <summary>For a button.</summary>
    public void StartFillingGauge() => StartRoutine(Run());

    private IEnumerator<Wait> Run()
    {
        gauge.Fill = 1;
        for (var elapsed = 0.0; elapsed < fillDuration;)
        {
            elapsed += Time.Delta;
            gauge.Fill = (float)Math.Clamp(1 - elapsed / fillDuration, 0, 1);
            yield return Wait.Frame;
        }
        gauge.Fill = 0;
        uiRefineItem.OnClickRefine();
    }
}
