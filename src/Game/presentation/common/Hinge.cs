using Engine.Pictures;
using Engine.Space;

namespace Torvane;

/// <summary>Opens and closes a door leaf or a lid.</summary>
public sealed class Hinge : Component
{
    /// <summary>A bone of the object's model that turns instead of the object.</summary>
    public string bone = "";

    /// <summary>Degrees, when it is open.</summary>
    public Vector3 opened;
    public float seconds = 0.4f;

    private float _share;
    private float _aim;

    // Where the leaf was, so that routes notice.
    private Bounds _before;

    private Transform Turned => bone.Length > 0 && Get<ModelView>()?.FindBone(bone) is { } found ? found : Transform;

    public void Open() => _aim = 1;

    public void Close() => _aim = 0;

    /// <summary>For who wasn't there when it was opened.</summary>
    public void OpenAtOnce()
    {
        _aim = _share = 1;
        Turn();
    }

    protected override void OnFrame()
    {
        if (_share == _aim)
            return;
        if (_share is 0 or 1)
            _before = Get<Collider>()?.Bounds ?? default;
        var step = seconds > 0 ? Time.Delta / seconds : 1;
        _share = _share < _aim ? MathF.Min(_aim, _share + step) : MathF.Max(_aim, _share - step);
        Turn();
        if (_share == _aim && bone.Length == 0 && Get<Collider>() is { } leaf)
            Navigation.Refresh(leaf.Bounds.Join(_before));
    }

    private void Turn() => Turned.LocalRotation = Angles.FromEuler(opened * _share);
}
