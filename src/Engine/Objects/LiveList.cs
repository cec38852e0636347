namespace Engine;

/// <summary>What lives now and lists itself. It is static, and a new world begins without those of the former one.</summary>
public sealed class LiveList<T> : List<T>
{
    public LiveList() => MainLoop.Restarting += Clear;
}
