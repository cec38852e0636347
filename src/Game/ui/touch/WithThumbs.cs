using Engine.Devices;

namespace Brevant;

/// <summary>Is there only on a screen that is touched.</summary>
public sealed class WithThumbs : Component
{
    protected override void OnCreated() => GameObject.SetActive(Touches.AreAlone);
}
