using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Takes pictures of the players whose faces are to be seen, and new ones whenever they look different.</summary>
public sealed class PlayerFaces : Component
{
    private const int Pixels = 112;

    // Clothes and the last details of a model come a little later.
    private const int Patience = 6;

    private static readonly Bounds bust = new(new(0, 1.59f, 0), new(0.35f, 0.35f, 0.1f));

    private static readonly Dictionary<string, Sprite> pictures = [];
    private static readonly List<string> wanted = [];
    private static readonly Dictionary<string, IPlayerCharacterData> saved = [];
    private static string heroId = "";

    private readonly Dictionary<string, int> taken = [];
    private readonly UICharacterPreviews<int> sitter = new();
    private GameObject? studio;
    private CameraTexture? film;
    private string sitterId = "";
    private int tries;

    /// <summary>None before he has been near; it is there a few frames after he was first asked for.</summary>
    public static Sprite? Find(string id)
    {
        if (!wanted.Contains(id))
            wanted.Add(id);
        return pictures.GetValueOrDefault(id);
    }

    /// <summary>The same for somebody who isn't in the world: as he looked when he left it.</summary>
    public static Sprite? Find(IPlayerCharacterData character)
    {
        saved[character.Id] = character;
        return Find(character.Id);
    }

    /// <summary>His row has gone. Whoever is seen now mustn't wait until his picture has been taken.</summary>
    public static void Forget(IPlayerCharacterData character) => wanted.Remove(character.Id);

    protected override void OnDestroyed()
    {
        Leave();
        var own = pictures.GetValueOrDefault(heroId); // in the next land he has a face from the first frame on
        pictures.Clear();
        if (own is not null)
            pictures[heroId] = own;
        wanted.Clear();
        saved.Clear();
    }

    protected override void OnFrame()
    {
        if (!MainLoop.HasWindow)
            return;
        if (film is null)
        {
            if (GameInstance.PlayingCharacterEntity is { } hero && hero.Exists())
                Find(heroId = hero.Id);
            // Whoever opens the map or his party sees them at once.
            if (GameInstance.JoinedParty is { } party)
            {
                foreach (var friend in party.members.Keys)
                    Find(friend);
            }
            TakeNext();
        }
        else if (!film.IsWanted)
        {
            // Seen at once, and better with each of the next frames: where frames are slow, nobody waits for all of them.
            if (tries == 0)
                pictures[sitterId] = Sprite.From(film);
            if (++tries < Patience)
                film.Redraw();
            else
                Leave();
        }
    }

    private static int LooksOf(IPlayerCharacterData hero)
    {
        var looks = new HashCode();
        for (var i = 0; i < hero.EquipItems.Count; i++)
            looks.Add(hero.EquipItems[i].dataId);
        for (var i = 0; i < hero.PublicInts.Count; i++)
            looks.Add(hero.PublicInts[i].value);
        return looks.ToHashCode();
    }

    private void TakeNext()
    {
        foreach (var id in wanted)
        {
            if ((FindInWorld(id) ?? saved.GetValueOrDefault(id)) is not { } player)
                continue;
            var looks = LooksOf(player);
            if (taken.TryGetValue(id, out var last) && last == looks)
                continue;
            taken[id] = looks;
            Take(player);
            return;
        }
    }

    private static IPlayerCharacterData? FindInWorld(string id) =>
        GameInstance.ClientCharacterHandlers?.TryGetSubscribedPlayerCharacterById(id, out var found) == true
        && found is BasePlayerCharacterEntity player && player.Exists()
            ? player
            : null;

    private void Take(IPlayerCharacterData hero)
    {
        (sitterId, tries) = (hero.Id, 0);
        studio = RectTransform.Make("Studio");
        var preview = studio.Add<Preview>();
        if (sitter.AddAsHeLooks(0, hero, preview.Stage.Transform) is null)
        {
            Leave();
            return;
        }
        sitter.Show(0)!.UpdateAnimation(0);
        film = CameraTexture.MakeSmooth(Pixels, Pixels);
        film.IsStill = true;
        preview.Camera.Target = film;
        preview.Frame(bust);
    }

    private void Leave()
    {
        film = null;
        sitter.Clear();
        studio?.Destroy();
        studio = null;
    }
}
