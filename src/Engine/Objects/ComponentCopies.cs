using System.Numerics;

namespace Engine;

public static class ComponentCopies
{
    /// <summary>Copies the component's object, as <see cref="GameObject.Copy"/> does, and returns the same component of the copy.</summary>
    public static T Copy<T>(
        this T template,
        GameObject? parent = null,
        Vector3? position = null,
        Quaternion? rotation = null,
        bool? active = null
    ) where T : Component => (T)TreeCopy.Make(template.GameObject, template, parent, position, rotation, active).Part!;
}
