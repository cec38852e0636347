namespace Engine.Widgets;

/// <summary>What may be typed. Settings and other code store the numbers.</summary>
public enum ContentType
{
    Standard = 0,
    Autocorrected = 1,
    IntegerNumber = 2,
    DecimalNumber = 3,
    Alphanumeric = 4,
    Name = 5,
    EmailAddress = 6,
    Password = 7,
    Pin = 8,

    /// <summary>As <see cref="InputType"/> and <see cref="LineType"/> say.</summary>
    Custom = 9,
}

public enum InputType
{
    Standard = 0,
    AutoCorrect = 1,
    Password = 2,
}

public enum LineType
{
    SingleLine = 0,

    /// <summary>Long text goes on in the next line; Enter ends the edit.</summary>
    MultiLineSubmit = 1,

    /// <summary>Enter begins a new line.</summary>
    MultiLineNewline = 2,
}
