using Engine.Widgets;

namespace Torvane;

/// <summary>A button on the screen: how much of it is seen depends on its state and on the player's own layout.</summary>
public abstract partial class MobileInputControl : Component, IMobileInputArea
{
    protected float alphaMultiplier = 1;

    private WidgetGroup? group;
    private MobileInputConfig? config;

    protected abstract float IdleAlpha { get; }

    /// <summary>Whoever drags it about doesn't press it.</summary>
    protected bool IsArranged => config is { isEditMode: true };

    public void OnLoadAlpha(float alpha) => alphaMultiplier = alpha;

    protected override void OnStarted()
    {
        config = Get<MobileInputConfig>();
        if (config is not null)
        {
            config.onLoadAlpha += OnLoadAlpha;
            OnLoadAlpha(config.SavedAlpha); // it was there first
        }
        group = Get<WidgetGroup>();
        if (group is null)
            SetAlpha(IdleAlpha);
    }

    protected override void OnDestroyed() => config?.onLoadAlpha -= OnLoadAlpha;

    protected void SetAlpha(float alpha) => (group ??= GetOrAdd<WidgetGroup>()).Opacity = alpha * alphaMultiplier;
}
