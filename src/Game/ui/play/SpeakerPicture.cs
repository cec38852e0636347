using Engine.Pictures;
using Engine.Sounds;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>The face of whoever speaks to the player.</summary>
public sealed class SpeakerPicture : Component
{
    private const float Middle = 1.565f; // below the eyes: air above the hair, and no chin at the edge
    private const float Seen = 0.36f;
    private const float SeenOfThing = 1.1f;
    private const float BelowName = 0.75f;

    [Authored] private Preview preview = null!;

    private NpcEntity? shown;
    private GameObject? copy;

    /// <summary>Whom the player talks to, unless somebody else is named.</summary>
    public Func<NpcEntity?> FindSpeaker { get; set; } = () => GameInstance.PlayingCharacterEntity?.NpcAction.Greeted;

    /// <summary>Not with a notice.</summary>
    public bool HasFace => copy is not null;

    protected override void OnEnabled() => Follow();

    protected override void OnFrame() => Follow();

    // Its name stands a little above it.
    private static Bounds FrameThing(NpcEntity thing) =>
        new(new Vector3(0, thing.CharacterUiTransform.LocalPosition.Y - BelowName, 0), new Vector3(SeenOfThing, SeenOfThing, 0.1f));

    private void Follow()
    {
        var speaker = FindSpeaker();
        if (speaker == shown && copy.Exists() == shown.Exists())
            return;
        shown = speaker;
        copy?.Destroy();
        copy = null;
        var body = speaker.Exists() ? speaker!.GameObject.GetInChildren<ModelView>() : null;
        if (body is null)
            return;
        copy = body.GameObject.Copy(preview.Stage, active: false);
        foreach (var sound in copy.GetAllInChildren<SoundSource>(includeInactive: true))
            sound.IsEnabled = false;
        var talk = copy.Get<Talkative>();
        talk?.IsEnabled = false;
        copy.Transform.SetLocalPose(Vector3.Zero, Quaternion.Identity, copy.Transform.LocalScale);
        copy.SetActive(true);
        if (talk?.clip is { } clip)
            copy.Get<ClipPlayer>()?.Play(clip, 0);
        preview.Frame(speaker!.isThing ? FrameThing(speaker) : new Bounds(new Vector3(0, Middle * copy.Transform.LocalScale.Y, 0), new Vector3(Seen, Seen, 0.1f)));
    }
}
