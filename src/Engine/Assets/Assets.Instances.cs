namespace Engine;

public static partial class Assets
{
    /// <summary>A copy of a template, which knows that it came from here.</summary>
    public static GameObject? Instantiate(string address, GameObject? parent = null)
    {
        if (Load<GameObject>(address) is not { } template)
            return null;
        var copy = template.Copy(parent);
        copy.IsInstance = true;
        return copy;
    }

    /// <summary>Ends without a result if the parent has gone meanwhile.</summary>
    public static Operation<GameObject> InstantiateAsync(string address, GameObject? parent = null) =>
        Operation<GameObject>.Follow(
            async () =>
            {
                await ReadInFrames(address);
                return parent is null || parent.Exists() ? Instantiate(address, parent) : null;
            },
            letGo: copy => ReleaseInstance(copy));

    /// <summary>Destroys a copy that was made here. False for any other object, which is left alone.</summary>
    public static bool ReleaseInstance(GameObject? instance)
    {
        if (!instance.Exists() || !instance.IsInstance)
            return false;
        instance.Destroy();
        return true;
    }
}
