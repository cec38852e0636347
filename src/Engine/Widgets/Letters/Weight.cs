namespace Engine.Widgets;

/// <summary>How heavy letters are.</summary>
public enum Weight
{
    Regular, Semibold, Bold,
}
