namespace Torvane;

/// <summary>Where a lesson stands, which decides what becomes of its quest.</summary>
internal enum LessonStage
{
    Waiting,
    Running,

    /// <summary>Or it won't come any more.</summary>
    Over,
}
