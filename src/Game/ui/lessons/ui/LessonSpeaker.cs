using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Lines of a lesson begin with a name. If somebody here bears it, his face is seen beside them.</summary>
public sealed class LessonSpeaker : Component
{
    // Beyond it one hears him, and wonders where he stands.
    private const float Earshot = 15;

    // Nearer than that both fit into one picture.
    private const float TalkingDistance = 6;

    private static readonly Margins alone = new(24, 10, 72, 10);
    private static readonly Margins besideFace = new(108, 10, 72, 10);

    [Authored] private GameObject face = null!;
    [Authored] private Label words = null!;

    private SpeakerPicture picture = null!;
    private NpcEntity? speaker;

    /// <summary>Whom one talks to, if he stands here.</summary>
    public NpcEntity? Partner => DistanceTo(speaker) < TalkingDistance ? speaker : null;

    /// <returns>The line, which says so if he calls from afar.</returns>
    public string Show(string line)
    {
        var name = FindName(line, out var end);
        speaker = name is null ? null : Scenes.FindAll<NpcEntity>().FirstOrDefault(npc => IsCalled(npc.EntityTitle, name));
        return IsFarAway() ? line.Insert(line.IndexOf('>', end) + 1, LocalizeManager.Instance.GetText("TEXT_FROM_AFAR")) : line;
    }

    /// <summary>The words alone, if they are his.</summary>
    public static string? ReadWordsOf(string name, string line) =>
        FindName(line, out var end) == name ? line[(line.IndexOf('>', end) + 1)..].Trim() : null;

    private static string? FindName(string line, out int end)
    {
        var begin = line.IndexOf('>') + 1;
        end = line.IndexOf("</", StringComparison.Ordinal);
        return begin > 0 && end > begin ? line[begin..end] : null;
    }

    protected override void OnCreated()
    {
        picture = Get<SpeakerPicture>()!;
        picture.FindSpeaker = () => speaker;
    }

    protected override void OnLateFrame()
    {
        if (face.ActiveSelf == picture.HasFace)
            return;
        face.SetActive(picture.HasFace);
        ((RectTransform)words.Transform).Margins = picture.HasFace ? besideFace : alone;
    }

    private bool IsFarAway() => DistanceTo(speaker) is < float.PositiveInfinity and > Earshot;

    private static float DistanceTo(NpcEntity? somebody) =>
        somebody.Exists() && GameInstance.PlayingCharacterEntity is { } hero
            ? Vector3.Distance(somebody.EntityTransform.Position, hero.EntityTransform.Position)
            : float.PositiveInfinity;

    // Behind the name stands what somebody does.
    private static bool IsCalled(string title, string name) =>
        title.StartsWith(name, StringComparison.Ordinal) && (title.Length == name.Length || !char.IsLetter(title[name.Length]));
}
