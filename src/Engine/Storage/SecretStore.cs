namespace Engine.Storage;

/// <summary>Where the system keeps secrets of its user: neither other users nor whoever finds the disk can read them.</summary>
public abstract class SecretStore
{
    /// <summary>None where there is no such place; then secrets mustn't be kept.</summary>
    public static SecretStore? Current { get; set; } =
        OperatingSystem.IsWindows() ? new WindowsSecrets() : OperatingSystem.IsLinux() ? Keyring.Find() : null;

    /// <summary>May wait for the user, who is perhaps asked to unlock the store.</summary>
    public abstract string? Read(string name);

    public abstract void Write(string name, string secret);

    public abstract void Remove(string name);
}
