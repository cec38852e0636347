using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Tells how far away something is, measured now and then.</summary>
public abstract class DistanceText : Component
{
    protected const int Unknown = -1;

    private const float Between = 0.5f;

    private Label text = null!;
    private float countdown;
    private object? told;

    /// <summary>As it is told now.</summary>
    protected int Metres { get; private set; } = Unknown;

    protected override void OnCreated() => text = Get<Label>()!;

    protected override void OnFrame()
    {
        countdown -= Time.UnscaledDelta;
        var subject = Subject;
        if (countdown > 0 && Equals(subject, told))
            return;
        (countdown, told) = (Between, subject);
        var metres = Measure();
        if (metres == Metres)
            return;
        Metres = metres;
        Show(metres, text);
    }

    /// <summary>A row may be given to somebody else at any time, and then it must not tell the way to whom it had before.</summary>
    protected abstract object? Subject { get; }

    protected virtual void Show(int metres, Label text) => text.Text = Tell(metres);

    protected abstract int Measure();

    protected virtual string Tell(int metres) => metres < 0 ? "" : TellMetres(metres);

    internal static string TellMetres(int metres) => TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_METRES"), metres);

    /// <summary>As one walks, however high it lies.</summary>
    internal static int MetresBetween(Vector3 one, Vector3 other) => (int)MathF.Round(MapPlane.Along(one - other).Length());
}
