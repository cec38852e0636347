using System.Numerics;

namespace Engine;

/// <summary>Where an object is, and its place among other objects. World poses are worked out when asked for.</summary>
public partial class Transform
{
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;
    private Vector3 position;
    private Quaternion rotation = Quaternion.Identity;
    private Vector3 scale = Vector3.One;
    private bool isStale = true;

    public GameObject GameObject { get; private set; } = null!;

    /// <summary>
    /// Another number whenever the world pose has changed since it was last read. Who remembers it must read the
    /// pose, or further changes go unnoticed.
    /// </summary>
    public int Version { get; private set; }

    /// <summary>Called at the first change of the world pose since it was last read.</summary>
    internal Action? Moved;

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition != value)
            {
                localPosition = value;
                MarkMoved();
            }
            OnPlaced();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation != value)
            {
                localRotation = value;
                MarkMoved();
            }
            OnPlaced();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale != value)
            {
                localScale = value;
                MarkMoved();
            }
            OnPlaced();
        }
    }

    public Vector3 Position
    {
        get
        {
            Settle();
            return position;
        }
        set => LocalPosition = Parent is null ? value : Parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get
        {
            Settle();
            return rotation;
        }
        set => LocalRotation = Parent is null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    /// <summary>The product of all scales down to here; a turned child of an unevenly scaled parent isn't sheared.</summary>
    public Vector3 Scale
    {
        get
        {
            Settle();
            return scale;
        }
    }

    /// <summary>Degrees, read as 0 to 360.</summary>
    public Vector3 LocalEuler
    {
        get => Angles.ToEuler(localRotation);
        set => LocalRotation = Angles.FromEuler(value);
    }

    public Vector3 Euler
    {
        get => Angles.ToEuler(Rotation);
        set => Rotation = Angles.FromEuler(value);
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public void SetPose(Vector3 worldPosition, Quaternion worldRotation)
    {
        if (Parent is null)
        {
            localPosition = worldPosition;
            localRotation = worldRotation;
        }
        else
        {
            localPosition = Parent.ToLocal(worldPosition);
            localRotation = Quaternion.Inverse(Parent.Rotation) * worldRotation;
        }
        MarkMoved();
        OnPlaced();
    }

    public void SetLocalPose(Vector3 newPosition, Quaternion newRotation, Vector3 newScale)
    {
        localPosition = newPosition;
        localRotation = newRotation;
        localScale = newScale;
        MarkMoved();
        OnPlaced();
    }

    public Vector3 ToWorld(Vector3 point)
    {
        Settle();
        return position + Vector3.Transform(point * scale, rotation);
    }

    public Vector3 ToLocal(Vector3 point)
    {
        Settle();
        var turned = Vector3.Transform(point - position, Quaternion.Conjugate(rotation));
        return new Vector3(Over(turned.X, scale.X), Over(turned.Y, scale.Y), Over(turned.Z, scale.Z));
    }

    public Matrix4x4 ToMatrix()
    {
        Settle();
        var matrix = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(rotation);
        matrix.Translation = position;
        return matrix;
    }

    internal void Attach(GameObject owner) => GameObject = owner;

    /// <summary>A new transform of the same class, for a copy or a child that the author doesn't say more about.</summary>
    internal virtual Transform MakeAnother() => new();

    /// <summary>Takes over the local pose and whatever else a derived class is authored with.</summary>
    internal virtual void CopyFrom(Transform source) => SetLocalPose(source.localPosition, source.localRotation, source.localScale);

    /// <summary>Called when the local pose was set, other than by <see cref="Shift"/>.</summary>
    protected virtual void OnPlaced() { }

    /// <summary>For derived classes that work out their local position themselves.</summary>
    protected void Shift(Vector3 position)
    {
        localPosition = position;
        MarkMoved();
    }

    // Whatever hangs below a stale transform is stale already.
    protected void MarkMoved()
    {
        if (isStale)
            return;
        isStale = true;
        Version++;
        Moved?.Invoke();
        foreach (var child in ChildList)
            child.MarkMoved();
    }

    private void Settle()
    {
        if (!isStale)
            return;
        if (Parent is null)
        {
            position = localPosition;
            rotation = localRotation;
            scale = localScale;
        }
        else
        {
            position = Parent.ToWorld(localPosition);
            rotation = Parent.rotation * localRotation;
            scale = Parent.scale * localScale;
        }
        isStale = false;
    }

    private static float Over(float value, float divisor) => divisor == 0 ? 0 : value / divisor;
}
