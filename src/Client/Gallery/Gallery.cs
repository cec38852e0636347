/*
 * Resolves a name to an asset, then builds a setting that suits the asset's type. Show opens
 * scenes directly and loads the rest: widgets and sprites go onto a canvas, while templates,
 * models, clips and terrain go onto a Stage. Thing dresses a model and gives it an idle clip if
 * its bones allow; Actor finds somebody to perform a clip, and builds him through Thing when the
 * sample is a bare model.
 */
using Engine;
using Engine.Pictures;
using Engine.Sounds;
using Engine.Widgets;

namespace Client;

/// <summary>Opens anything authored alone, with what it needs around it: for whoever makes it, and for tests.</summary>
internal static class Gallery
{
    /// <summary>Takes an address or just a document's name. False if nothing is called so or it can't be shown.</summary>
    public static bool Show(string name)
    {
        var found = Assets.FindNamed(name);
        // A name that matches no document is tried as a full address.
        var address = found.Count > 0 ? found[0] : name;
        if (found.Count > 1)
            Log.Info($"'{name}' is {string.Join(" and ", found)}; this is the first");
        // An address of no known kind is also tried as a scene, so it ends in false when
        // Scenes.Open returns null.
        if (Assets.KindOf(address) is DocumentKind.Scene or null)
        {
            if (Scenes.Open(address) is null)
                return false;
            Visitor.Enter();
            return true;
        }
        if (Assets.Load<EngineObject>(address) is not { } asset)
            return false;
        switch (asset)
        {
            // Must come before the general GameObject case, which would match widgets too and put
            // them on a Stage.
            case GameObject { Transform: RectTransform } widget:
                ShowOnCanvas(widget.Copy());
                return true;
            case Sprite sprite:
                var picture = RectTransform.Make(sprite.Name);
                picture.Add<Image>().Sprite = sprite;
                // Enlarges small sprites until the longer side is 256, and never shrinks: 64 by 32
                // becomes 256 by 128, while 512 by 512 stays.
                picture.Get<Image>()!.Rect.Size = sprite.size * Math.Max(1, 256 / Math.Max(sprite.size.X, sprite.size.Y));
                ShowOnCanvas(picture);
                return true;
            case GameObject template:
                var copy = template.Copy();
                copy.Add<Repeater>();
                Stage.Add().Show(copy);
                return true;
            case Model model:
                Stage.Add().Show(Thing(model));
                return true;
            case AnimationClip clip:
                Stage.Add().Show(Actor(address, clip));
                return true;
            case Terrain terrain:
                Stage.Add(hasGround: false).ShowLand(terrain);
                return true;
            case Sound sound:
                var source = new GameObject(sound.Name).Add<SoundSource>();
                (source.Clip, source.Spatial, source.Loops) = (sound, 0, true);
                source.Play();
                return true;
        }
        Log.Error($"'{address}' is a {asset.GetType().Name}, which has no looks");
        return false;
    }

    // Over some ground, because most panels let it shine through.
    private static void ShowOnCanvas(GameObject widget)
    {
        Stage.Add();
        // A widget with its own Canvas stays a root; others are put under a new one.
        if (widget.Get<Canvas>() is null)
            widget.Transform.SetParent(Canvas.Make("Screen").Transform, keepWorld: false);
    }

    // Clothes need somebody who wears them.
    private static GameObject Thing(Model model)
    {
        var shown = new GameObject(model.Name);
        if (model.wornBy is { } wearer)
        {
            // The wearer goes on the outer object and the clothes on its child, so the root that
            // is returned and animated is the wearer.
            shown.Add<ModelView>().Model = wearer;
            shown = new GameObject(model.Name, shown);
        }
        shown.Add<ModelView>().Model = model;
        var root = shown.Transform.Root.GameObject;
        if (FindIdle((model.wornBy ?? model).Skeleton) is { } idle)
            root.Add<ClipPlayer>().Play(Assets.Load<AnimationClip>(idle)!);
        return root;
    }

    // By bones that only these kinds of bodies have.
    private static string? FindIdle(Skeleton skeleton) =>
        skeleton.Find("GripR") >= 0 ? "Animations/Person/Idle" : skeleton.Find("Tail") >= 0 ? "Animations/Beast/Idle" : null;

    private static GameObject Actor(string address, AnimationClip clip)
    {
        // The first match wins, so the Bow test precedes the one for triggers. An address without
        // a second segment, or whose kind has no model, gets the wolf.
        var sample = address.Split('/') switch
        {
            [_, "Person", ..] when clip.Name.StartsWith("Bow") => "Archer",
            [_, "Person", ..] when clip.Triggers.Count > 0 || clip.Name == "FightIdle" => "Swordsman",
            [_, "Person", ..] => "Samples/Villager",
            [_, var kind, ..] when Assets.Has($"Models/{kind}") => $"Models/{kind}",
            _ => "Models/Wolf",
        };
        var actor = Assets.KindOf(sample) == DocumentKind.Template ? Assets.Instantiate(sample)! : Thing(Assets.Load<Model>(sample)!);
        // Thing may already have added a player that idles; it is reused for this clip.
        actor.GetOrAdd<ClipPlayer>().Play(clip, 0);
        actor.Add<Repeater>();
        return actor;
    }
}
