using Brevant;

namespace Torvane;

/// <summary>A button that stands in the world.</summary>
public partial class ClickWorldSpace : Component, ITouchable
{
    [RunTime] public Action? onTouch;

    public void OnTouch() => onTouch?.Invoke();

    public void SetCallback(Action? action) => onTouch = action;
}
