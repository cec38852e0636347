using Engine.Widgets;

namespace Torvane;

/// <summary>
/// What controls for keys and gamepads have besides: ways of their own to their neighbours, a pulse while they are chosen, and
/// a list that scrolls along.
/// </summary>
public partial class NavigationLook : SelectableExits
{
    /// <summary>Seconds until it is largest.</summary>
    public float selectedScaleDuration = 1;

    public float selectedScaling = 0.05f;
    public Transform? scalingTransform;
    public ScrollView? scrollRect;

    private Vector3 _defaultLocalScale = Vector3.One;

    public void Begin(Selectable control)
    {
        scalingTransform ??= control.Transform;
        scrollRect ??= control.GameObject.GetInParent<ScrollView>();
        _defaultLocalScale = scalingTransform.LocalScale;
    }

    public void Pulse(WidgetState state)
    {
        if (scalingTransform is null)
            return;
        if (state != WidgetState.Selected)
        {
            if (scalingTransform.LocalScale != _defaultLocalScale)
                scalingTransform.LocalScale = _defaultLocalScale;
            return;
        }
        var way = (float)(Time.Now % (2 * selectedScaleDuration));
        var grown = selectedScaling * (selectedScaleDuration - Math.Abs(way - selectedScaleDuration));
        scalingTransform.LocalScale = new Vector3(_defaultLocalScale.X + grown, _defaultLocalScale.Y + grown, scalingTransform.LocalScale.Z);
    }
}
