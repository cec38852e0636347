using Engine.Widgets;

namespace Torvane;

/// <summary>On a thing in a trade: it is new there, or was taken back.</summary>
public sealed class TradeMark : Component
{
    [Authored] private GameObject added = null!;
    [Authored] private GameObject takenBack = null!;
    [Authored] private WidgetGroup thing = null!;

    public void Show(bool isNew, bool isTakenBack)
    {
        added.SetActive(isNew && !isTakenBack);
        takenBack.SetActive(isTakenBack);
        thing.IsPale = isTakenBack;
    }
}
