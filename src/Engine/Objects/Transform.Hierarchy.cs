using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

public partial class Transform
{
    private static readonly List<Transform> none = [];

    private List<Transform>? children;

    public Transform? Parent { get; private set; }

    public Transform Root
    {
        get
        {
            var at = this;
            while (at.Parent is { } parent)
                at = parent;
            return at;
        }
    }

    /// <summary>In order; destroyed objects aren't among them.</summary>
    public TransformChildren Children => new(children ?? none);

    public int ChildCount => children?.Count ?? 0;

    // A walk over this span is safe against changes of the list only if it calls no hooks.
    internal ReadOnlySpan<Transform> ChildList => CollectionsMarshal.AsSpan(children);

    public int SiblingIndex
    {
        get => Parent?.children!.IndexOf(this) ?? GameObject.ownScene?.IndexOf(GameObject) ?? 0;
        set
        {
            if (Parent is null || GameObject.IsDestroyed)
                return;
            var siblings = Parent.children!;
            var index = Math.Clamp(value, 0, siblings.Count - 1);
            if (siblings[index] == this)
                return;
            siblings.Remove(this);
            siblings.Insert(index, this);
            Parent.OnOrderChanged();
        }
    }

    /// <summary>Null makes it a topmost object of its scene.</summary>
    public void SetParent(Transform? parent, bool keepWorld = true)
    {
        if (parent == Parent || GameObject.IsDestroyed)
            return;
        if (parent is not null && parent.IsWithin(this))
        {
            Log.Error($"{GameObject.Name} can't become a child of {parent.GameObject.Name}, which lies below it");
            return;
        }
        var (worldPosition, worldRotation, worldScale) = (Position, Rotation, Scale);
        var scene = GameObject.Scene;
        LeaveParentList();
        GameObject.ownScene?.Leave(GameObject);
        Parent = null;
        if (parent is not null)
            JoinParent(parent);
        else
        {
            if (!GameObject.IsTemplate)
                (scene ?? Scenes.Active).Join(GameObject);
            OnParentChanged();
        }
        if (keepWorld)
        {
            var above = parent?.Scale ?? Vector3.One;
            LocalScale = new Vector3(
                Over(worldScale.X, above.X),
                Over(worldScale.Y, above.Y),
                Over(worldScale.Z, above.Z)
            );
            SetPose(worldPosition, worldRotation);
        }
        isStale = false;
        MarkMoved();
        GameObject.RefreshActivity();
    }

    /// <summary>True for the transform itself and all below it.</summary>
    public bool IsWithin(Transform ancestor)
    {
        for (var at = this; at is not null; at = at.Parent)
        {
            if (at == ancestor)
                return true;
        }
        return false;
    }

    /// <summary>A child by name, or by names with slashes between them.</summary>
    public Transform? Find(string path)
    {
        var at = this;
        foreach (var part in path.Split('/'))
        {
            Transform? next = null;
            foreach (var child in at.ChildList)
            {
                if (child.GameObject.Name == part)
                {
                    next = child;
                    break;
                }
            }
            if (next is null)
                return null;
            at = next;
        }
        return at;
    }

    internal void JoinParent(Transform parent)
    {
        Parent = parent;
        (parent.children ??= []).Add(this);
        parent.OnOrderChanged();
        OnParentChanged();
    }

    // The link upwards stays, so that last hooks still know where the object was.
    internal void LeaveParentList()
    {
        if (Parent?.children?.Remove(this) == true)
            Parent.OnOrderChanged();
    }

    /// <summary>Called when children came, went or changed places.</summary>
    protected virtual void OnOrderChanged() { }

    protected virtual void OnParentChanged() { }

    /// <summary>Called when the object's own switch was turned.</summary>
    internal virtual void OnSwitched() { }
}
