namespace Torvane;

/// <summary>
/// Marks what belongs to a character wherever it goes. From it are made its form on the wire and in files, and its copies:
/// all partial methods of <see cref="PlayerCharacterDataExtensions"/> and <see cref="CharacterSaveForms"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class CharacterValueAttribute : System.Attribute
{
    /// <summary>Its place on the wire; without one it neither travels nor is copied.</summary>
    public int Sent { get; set; }

    /// <summary>Its place in files, where it lies under its own name.</summary>
    public int Saved { get; set; }

    /// <summary>For whatever came later: files from before can still be read.</summary>
    public bool IsOptional { get; set; }

    /// <summary>The parameter that leaves it out, if that isn't "with" and its name.</summary>
    public string? Flag { get; set; }

    /// <summary>Clients never hear of it.</summary>
    public bool IsServers { get; set; }
}
