using System.Numerics;

namespace Engine;

public sealed partial class GameObject
{
    /// <summary>Its counterpart while a tree that it belongs to is copied.</summary>
    internal GameObject? Copied;

    /// <summary>Made by the asset catalog, which may be asked to take it back.</summary>
    internal bool IsInstance;

    /// <summary>
    /// Copies this template or live object with all below it. The copy has its parent, pose and activity before its
    /// first hook runs, and its hooks have run when the call returns.
    /// </summary>
    public GameObject Copy(GameObject? parent = null, Vector3? position = null, Quaternion? rotation = null, bool? active = null) =>
        TreeCopy.Make(this, null, parent, position, rotation, active).Copy;
}
