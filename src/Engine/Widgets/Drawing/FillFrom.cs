namespace Engine.Widgets;

/// <summary>Where the filled part of an image begins.</summary>
public enum FillFrom
{
    Left, Right, Bottom, Top,

    /// <summary>Clockwise from the top, as on a clock.</summary>
    Round,
}
