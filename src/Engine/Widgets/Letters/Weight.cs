namespace Engine.Widgets;

/// <summary>How heavy letters are. Titles have letters of their own, and the largest are heavier.</summary>
public enum Weight
{
    Regular, Semibold, Bold, Title, Heading,
}
