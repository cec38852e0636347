using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Where bodies are seen on the screen just now, so that nothing is written over one that belongs to another: of people their heads
/// with the air above them, of beasts all.
/// </summary>
internal static class SeenBodies
{
    /// <summary>From the lens, in metres. Beyond it nobody knows who that is.</summary>
    public const float Farthest = 30;

    private const float HeadWidth = 0.5f; // metres
    private const float WidestBody = 1.2f;
    private const float HeadWithoutAir = 0.55f;
    private const float Arm = 0.4f; // of the width of a head with hair
    private const float LyingHeight = 0.8f;

    // Two who pick something up together may stand in one place.
    private const float Beside = 0.3f;

    internal static readonly Vector3 Face = new(0, 1.65f, 0);
    private static readonly Vector3 crown = new(0, 2, 0);
    private static readonly LiveList<DailyLife> passersBy = [];
    private static readonly List<(GameObject Who, Rectangle Place, float Distance, bool IsPerson)> found = [];
    private static readonly List<Rectangle> fallen = [];
    private static float heroDistance;

    /// <summary>Where the player's head is seen, with the air above it.</summary>
    public static Rectangle HeroHead { get; private set; }

    /// <summary>From his feet to his hair.</summary>
    public static Rectangle HeroBody { get; private set; }

    /// <summary>With his arms and his shield, up to his hair.</summary>
    public static Rectangle HeroFigure =>
        new(HeroBody.X - HeroBody.Width * Arm, HeroBody.Y, HeroBody.Width * (1 + Arm * 2), Math.Max(0, HeroFace.Top - HeroBody.Y));

    /// <summary>With the air above his head: what is written there would be about him.</summary>
    public static Rectangle HeroWithAir => HeroFigure with { Height = Math.Max(0, HeroHead.Top - HeroBody.Y) };

    public static Rectangle HeroFace => HeroHead with { Height = HeroHead.Height * HeadWithoutAir };

    public static bool IsBehindHero(float distance) => distance > heroDistance + HeadWidth;

    /// <summary>The player and those who have no name.</summary>
    public static void Find(Camera camera)
    {
        found.Clear();
        fallen.Clear();
        (HeroHead, HeroBody, heroDistance) = default((Rectangle, Rectangle, float));
        if (GameInstance.PlayingCharacterEntity is { } hero && hero.Exists())
        {
            AddHead(camera, hero.EntityTransform, Beside);
            if (found is [var own])
                (HeroHead, HeroBody, heroDistance) = (own.Place, FindHeight(camera, hero.EntityTransform.Position, own.Place), own.Distance);
        }
        passersBy.Clear();
        DailyLife.FindPresent(passersBy);
        foreach (var somebody in passersBy)
        {
            if (!somebody.IsDrawn)
                continue;
            if (somebody.IsPerson)
                AddHead(camera, somebody.Transform);
            else
                AddBeast(camera, somebody.Transform, somebody.Transform.Position + new Vector3(0, somebody.Height, 0));
        }
    }

    public static void Add(Camera camera, Component somebody)
    {
        if (somebody is BasePlayerCharacterEntity player && player.IsDead() && player != GameInstance.PlayingCharacterEntity)
            AddFallen(camera, player.EntityTransform.Position);
        else if (somebody is NpcEntity or BasePlayerCharacterEntity)
            AddHead(camera, somebody.Transform);
        else if (somebody is BaseMonsterCharacterEntity beast && !beast.IsDead())
            AddBeast(camera, beast.EntityTransform, beast.CharacterUiTransform.Position);
    }

    /// <summary>Whether what is so far away would lie behind somebody else.</summary>
    /// <param name="onlyHeads">Beside a head there is room enough.</param>
    public static bool IsAnyBefore(Rectangle place, float distance, GameObject owner, GameObject? except, bool onlyPeople = false, bool onlyHeads = false)
    {
        foreach (var (who, body, away, isPerson) in found)
        {
            var taken = isPerson && onlyHeads ? body with { X = body.X + body.Width / 4, Width = body.Width / 2 } : body;
            if (who != owner && who != except && (isPerson || !onlyPeople) && distance > away && (isPerson ? SeemsToBeOver(taken, place) : taken.Meet(place) is { Width: > 0, Height: > 0 }))
                return true;
        }
        return false;
    }

    // Nobody is called by the end of a long name beside his hair, but it mustn't lie on his face either.
    private static bool SeemsToBeOver(Rectangle head, Rectangle name) =>
        (head with { Height = head.Height * HeadWithoutAir }).Meet(name) is { Width: > 0, Height: > 0 }
        || head.Meet(name with { X = name.X + name.Width / 4, Width = name.Width / 2 }) is { Width: > 0, Height: > 0 };

    /// <summary>Whether what is so far away would lie on the head of a person who isn't its owner.</summary>
    public static bool IsAnyHeadBefore(Rectangle place, float distance, GameObject owner)
    {
        foreach (var (who, body, away, isPerson) in found)
        {
            if (isPerson && who != owner && distance > away + HeadWidth && (body with { Height = body.Height * HeadWithoutAir }).Meet(place) is { Width: > 0, Height: > 0 })
                return true;
        }
        return false;
    }

    /// <summary>The place of a body there.</summary>
    public static Rectangle? FindAt(Rectangle place)
    {
        foreach (var (_, body, _, _) in found)
        {
            if (body.Meet(place) is { Width: > 0, Height: > 0 })
                return body;
        }
        return null;
    }

    /// <summary>Empty if he isn't seen.</summary>
    public static Rectangle FindPlaceOf(GameObject somebody)
    {
        foreach (var (who, body, _, _) in found)
        {
            if (who == somebody)
                return body;
        }
        return default;
    }

    /// <summary>Whether a player lies there whom somebody could call back.</summary>
    public static bool IsAnyFallenAt(Rectangle place)
    {
        foreach (var body in fallen)
        {
            if (body.Meet(place) is { Width: > 0, Height: > 0 })
                return true;
        }
        return false;
    }

    public static bool IsAnyFallen => fallen.Count > 0;

    /// <summary>Whether a face or hair is seen there. Only the air above may be written on.</summary>
    public static bool IsAnyHeadAt(Rectangle place)
    {
        foreach (var (_, head, _, _) in found)
        {
            if ((head with { Height = head.Height * HeadWithoutAir }).Meet(place) is { Width: > 0, Height: > 0 })
                return true;
        }
        return false;
    }

    /// <summary>Of all people, and the player as a whole: what stands on him would be about him.</summary>
    public static void AddFaces(List<Rectangle> places)
    {
        foreach (var (_, head, _, isPerson) in found)
        {
            if (isPerson)
                places.Add(head with { Height = head.Height * HeadWithoutAir });
        }
        if (HeroBody.Height > 0)
            places.Add(HeroBody);
    }

    /// <summary>The player's head up to his hair, if what is so far away would lie behind it.</summary>
    public static Rectangle FindHeadBefore(float distance) =>
        IsBehindHero(distance) ? HeroFace : default;

    private static void AddHead(Camera camera, Transform somebody, float nearer = 0)
    {
        var away = Vector3.Distance(camera.Transform.Position, somebody.Position + Face);
        if (away > Farthest)
            return;
        var (middle, top) = (camera.WorldToScreen(somebody.Position + Face), camera.WorldToScreen(somebody.Position + crown));
        var half = top.Y - middle.Y;
        if (middle.Z > 0 && half > 0)
            found.Add((somebody.GameObject, new Rectangle(middle.X - half, middle.Y - half, half * 2, half * 3), away - nearer, IsPerson: true));
    }

    private static void AddFallen(Camera camera, Vector3 place)
    {
        var (low, high) = (camera.WorldToScreen(place), camera.WorldToScreen(place + crown));
        var metre = (high.Y - low.Y) / crown.Y;
        if (low.Z > 0 && low.Z < Farthest && metre > 0)
            fallen.Add(new(low.X - metre, low.Y - metre * LyingHeight / 2, metre * 2, metre * LyingHeight));
    }

    // As wide as his head.
    private static Rectangle FindHeight(Camera camera, Vector3 foot, Rectangle head)
    {
        var (low, high) = (camera.WorldToScreen(foot), camera.WorldToScreen(foot + crown));
        return new(head.X, low.Y, head.Width, Math.Max(0, high.Y - low.Y));
    }

    // Most go on four legs.
    private static void AddBeast(Camera camera, Transform beast, Vector3 top)
    {
        var foot = beast.Position;
        var away = Vector3.Distance(camera.Transform.Position, (foot + top) / 2);
        var (low, high) = (camera.WorldToScreen(foot), camera.WorldToScreen(top));
        var height = high.Y - low.Y;
        if (away > Farthest || low.Z <= 0 || height <= 0)
            return;
        var width = height * Math.Min(1, WidestBody / (top.Y - foot.Y));
        found.Add((beast.GameObject, new Rectangle(low.X - width / 2, low.Y, width, height), away + HeadWidth, IsPerson: false));
    }
}
