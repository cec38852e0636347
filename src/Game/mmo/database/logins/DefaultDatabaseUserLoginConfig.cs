namespace Torvane;

/// <summary>What stands around every password before it is hashed.</summary>
public partial struct DefaultDatabaseUserLoginConfig
{
    public string? PasswordSaltPrefix { get; set; }

    public string? PasswordSaltPostfix { get; set; }
}
