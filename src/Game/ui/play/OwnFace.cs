/*
 * While there is no film, OnFrame compares a hash of the hero's looks with the last one taken, and
 * Take sets up a studio with a copy of him when they differ. The film is then redrawn several
 * times before it becomes the shared Picture and Leave clears the studio. The former Picture stays
 * until then.
 */
using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Takes a picture of the player's own face, and a new one whenever he looks different.</summary>
public sealed class OwnFace : Component
{
    private const int Pixels = 192;

    // Clothes and the last details of a model come a little later.
    private const int Patience = 6;

    private static readonly Bounds head = new(new(0, 1.63f, 0), new(0.36f, 0.36f, 0.1f));

    private readonly UICharacterPreviews<int> sitter = new();
    private GameObject? studio;
    private CameraTexture? film;
    private int taken;
    private int tries;

    public static Sprite? Picture { get; private set; }

    protected override void OnDestroyed()
    {
        Leave();
        Picture = null;
    }

    protected override void OnFrame()
    {
        if (!MainLoop.HasWindow || GameInstance.PlayingCharacterEntity is not { } hero || !hero.Exists())
            return;
        if (film is null)
        {
            if (LooksOf(hero) is var looks && looks != taken)
                Take(hero, looks);
        }
        else if (!film.IsWanted && ++tries < Patience)
        {
            // Reached with tries from 1 to 5; the sixth time the film is no longer wanted, the
            // branch below takes the picture.
            film.Redraw();
        }
        else if (!film.IsWanted)
        {
            Picture = Sprite.From(film);
            Leave();
        }
    }

    /// <summary>
    /// Holds the id, so another character counts as a new look. The order of the items matters too.
    /// Such hashes differ from run to run, so they only serve to compare within one.
    /// </summary>
    private static int LooksOf(BasePlayerCharacterEntity hero)
    {
        var looks = new HashCode();
        looks.Add(hero.Id);
        for (var i = 0; i < hero.EquipItems.Count; i++)
            looks.Add(hero.EquipItems[i].dataId);
        for (var i = 0; i < hero.PublicInts.Count; i++)
            looks.Add(hero.PublicInts[i].value);
        return looks.ToHashCode();
    }

    private void Take(BasePlayerCharacterEntity hero, int looks)
    {
        (taken, tries) = (looks, 0);
        studio = RectTransform.Make("Studio");
        var preview = studio.Add<Preview>();
        if (sitter.AddAsHeLooks(0, hero, preview.Stage.Transform) is null)
            return;
        // Sets the pose before the camera gets its target.
        sitter.Show(0)!.UpdateAnimation(0);
        film = new CameraTexture(Pixels, Pixels) { IsStill = true };
        preview.Camera.Target = film;
        preview.Frame(head);
    }

    private void Leave()
    {
        // Without a film OnFrame compares looks again, so a change during the shooting is noticed
        // then.
        film = null;
        sitter.Clear();
        studio?.Destroy();
        studio = null;
    }
}
