using Engine.Devices;
using Engine.Pictures;
using Engine.Space;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// A name over a head. Where several would lie over each other only the nearest is seen, and none under the widgets of the
/// screen, over what somebody says or behind walls, trunks and hills, nor from so far that nobody could read them. Before the
/// lens they would only be large. Nor are those behind somebody else's head, or a beast: they would seem to be his. Whom the key for
/// talking would reach has his name, and nobody beside him. So has the foe whose life stands at the top of the screen.
/// </summary>
[HookOrder(LateFrame = 61)] // when they have turned to the camera
public sealed class NameInWorld : Component
{
    private static readonly LiveList<NameInWorld> all = [];
    private static readonly Comparison<NameInWorld> nearestFirst = (one, other) => one.rank.CompareTo(other.rank);

    private const int FramesBetweenLooks = 8;
    private const float LensShare = 0.5f; // of the way to the focus
    private const float SmallestRead = 8; // pixels
    private const float SmallestSentence = 12;
    private const float PlateEdge = 0.3f; // of the height of the letters
    private const float NearerWithSign = 0.6f;
    private const float NearerAsPlayer = 0.5f; // a friend's name isn't given up for that of the cook beside her
    private const float GapToNews = 24;
    private const float GapToWidgets = 8;
    private const float Crowd = 4; // metres
    private const float SideBySide = 0.4f;

    private const float Indecision = 0.3f; // of the width of the player, within which a name stays on its side of him

    private static int placedIn = -1;
    private static BaseGameEntity? addressed;
    private static BaseGameEntity? opponent;
    private static BaseGameEntity? rival;

    /// <summary>It is read together with the news.</summary>
    [Authored] private bool isWarning;

    /// <summary>It stands over somebody's name, and asks for him: one wants to know who it is.</summary>
    [Authored] private bool isSign;

    /// <summary>Below the name. It would cut a name behind it in two.</summary>
    [Authored] private RectTransform? gauge;

    private WidgetGroup group = null!;
    private Label? label;
    private Label? letters;
    private Canvas? plate;
    private WidgetGroup? sheet;
    private Rectangle place;
    private Rectangle gaugePlace;
    private float distance;
    private float rank;
    private Component? owner;
    private NameInWorld? sign;
    private bool isBehindSomething;
    private int nextLook;
    private ModelView? body;
    private Lift lift;

    private bool IsBodyGone => body.Exists() && body.IsGone;

    private bool IsShown => group.Opacity > 0 && place.Width > 0;

    // Letters stand on something that is a little larger.
    private Rectangle Plate
    {
        get
        {
            var edge = place.Height * PlateEdge;
            return new(place.X - edge, place.Y - edge, place.Width + edge * 2, place.Height + edge * 2);
        }
    }

    /// <summary>Whether the player sees game that he could hunt.</summary>
    internal static bool IsAnyBeastNamed
    {
        get
        {
            foreach (var name in all)
            {
                if (name.IsShown && name.owner is BaseMonsterCharacterEntity)
                    return true;
            }
            return false;
        }
    }

    /// <summary>Whether his own name can be read.</summary>
    internal static bool IsNamed(BaseGameEntity somebody)
    {
        foreach (var name in all)
        {
            if (!name.isSign && name.owner == somebody && name.IsShown)
                return true;
        }
        return false;
    }

    /// <summary>Whether a name can be read there.</summary>
    public static bool IsAnyAt(Rectangle place)
    {
        foreach (var name in all)
        {
            if (name.IsShown && name.place.Meet(place) is { Width: > 0, Height: > 0 })
                return true;
        }
        return false;
    }

    public static bool IsWarningAt(Rectangle place)
    {
        foreach (var name in all)
        {
            if (name.isWarning && name.IsShown && name.Plate.Meet(place) is { Width: > 0, Height: > 0 })
                return true;
        }
        return false;
    }

    /// <summary>Whose name can be read at a pixel.</summary>
    public static GameObject? FindOwnerAt(Vector2 pixel)
    {
        foreach (var name in all)
        {
            if (name.IsShown && name.Plate.Contains(pixel))
                return name.GetInParent<IGameEntity>()?.Entity.GameObject;
        }
        return null;
    }

    /// <summary>Half a word says nothing.</summary>
    internal static bool IsCovered(Rectangle place, bool isWarning = false) =>
        CoversNames.IsAnyOver(place, exceptNews: isWarning) || PanelAccess.IsAnyOver(place) || !isWarning && FreeRoom.IsCovered(place);

    /// <summary>The place of a name there.</summary>
    internal static Rectangle? FindAt(Rectangle place)
    {
        foreach (var name in all)
        {
            if (name.IsShown && name.Plate.Meet(place) is { Width: > 0, Height: > 0 })
                return name.Plate;
        }
        return null;
    }

    /// <summary>With the bars below them, which beasts have without a name, too.</summary>
    internal static void AddPlaces(List<Rectangle> places)
    {
        foreach (var name in all)
        {
            if (name.IsShown)
                places.Add(name.Plate);
            if (name.gaugePlace.Height > 0 && name.sheet is not { Opacity: <= 0 })
                places.Add(name.gaugePlace);
        }
    }

    private bool IsCoveredOrSpeech(Rectangle place) =>
        IsCovered(place, isWarning) || !isWarning && TouchesWidget(place) || BubbleInWorld.IsAnyAt(place) || NavigatorPopup.IsAnyAtEdge(place);

    // Right below a row it would look like a part of it.
    private static bool TouchesWidget(Rectangle place)
    {
        var gap = GapToWidgets * Canvas.ScreenScale;
        return CoversNames.IsAnyOver(place with { Y = place.Y - gap, Height = place.Height + 2 * gap });
    }

    protected override void OnCreated()
    {
        (group, label, plate) = (GetOrAdd<WidgetGroup>(), Get<Label>(), Canvas.Of(Transform));
        letters = GetInChildren<Label>();
        sheet = plate?.GameObject.GetOrAdd<WidgetGroup>();
    }

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);

    // One of them decides for all.
    protected override void OnLateFrame()
    {
        if (placedIn == Time.Frame || Camera.Main is not { } camera)
            return;
        placedIn = Time.Frame;
        addressed = ControllerConsolePanel.Instance?.Addressed;
        opponent = UISceneGameplay.ShownCharacter;
        rival = GameInstance.PlayingCharacterEntity?.Dueling is { IsDueling: true } duel ? duel.DuelingCharacter : null;
        SeenBodies.Find(camera);
        foreach (var name in all)
        {
            if (!name.isSign && name.owner.Exists() && !name.IsBodyGone)
                SeenBodies.Add(camera, name.owner);
        }
        foreach (var name in all)
            name.FindPlace(camera);
        all.Sort(nearestFirst);
        for (var i = 0; i < all.Count; i++)
            all[i].Show(all[i].IsReadable(i));
    }

    // A beast has its bar without a name, too, but among people one wouldn't know whose life it is.
    private void Show(bool isReadable)
    {
        group.Opacity = isReadable ? 1 : 0;
        if (!isReadable && (owner is BasePlayerCharacterEntity || owner is BaseMonsterCharacterEntity && IsBehindPerson()))
            sheet?.Opacity = 0;
    }

    private bool IsBehindPerson() =>
        SeenBodies.IsAnyBefore(Sheet, distance, owner!.GameObject, GameInstance.PlayingCharacterEntity?.GameObject, onlyPeople: true);

    private bool SeemsToBeAnothers()
    {
        if (owner is not (NpcEntity or BaseCharacterEntity))
            return false;
        if (isSign)
            return SeenBodies.IsAnyHeadBefore(place, distance, owner.GameObject);
        if (owner is NpcEntity && owner != addressed && addressed is NpcEntity && Vector3.Distance(owner.Transform.Position, addressed.EntityTransform.Position) < Crowd)
            return true;
        // Nobody takes for his own the name of a foe, or of whom he speaks to.
        var except = owner is BaseMonsterCharacterEntity || owner == addressed ? GameInstance.PlayingCharacterEntity?.GameObject : null;
        // Of two who stand in one place neither hides the other, but the key for talking has a hint that says whom it reaches.
        return SeenBodies.IsAnyBefore(Plate, owner == addressed ? distance : distance - SideBySide, owner.GameObject, except, onlyHeads: owner is BasePlayerCharacterEntity);
    }

    private void FindPlace(Camera camera)
    {
        distance = Vector3.Distance(camera.Transform.Position, Transform.Position);
        rank = owner is not null && (owner == addressed || owner == opponent) ? 0 : distance * (owner is BasePlayerCharacterEntity ? NearerAsPlayer : isSign || sign.Exists() ? NearerWithSign : 1);
        (place, gaugePlace) = (default, default);
        var rect = (RectTransform)Transform;
        var isFoe = owner is BaseMonsterCharacterEntity && plate is not null;
        if (isFoe)
            lift.TakeBack(plate!.Transform);
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.GetCorners(corners);
        var (low, high) = (camera.WorldToScreen(corners[0]), camera.WorldToScreen(corners[2]));
        if (isFoe && low.Z > 0 && high.Y > low.Y)
        {
            var moved = new Vector3(
                lift.Move(plate!.Transform, camera, FindWay(camera, low, high), Vector3.Distance(corners[0], corners[1]) / (high.Y - low.Y)), 0);
            (low, high) = (low + moved, high + moved);
        }
        if (isWarning && low.Z > 0)
            StandBelowNews(rect, ref low, ref high);
        var isBeforeLens = camera.Focus is { } focus && distance < Vector3.Distance(camera.Transform.Position, focus) * LensShare;
        // Below it is a gauge that nothing else hides.
        var height = high.Y - low.Y;
        var isCovered = low.Z > 0 && IsCoveredOrSpeech(new Rectangle(low.X, low.Y - height * 0.6f, high.X - low.X, height * 1.6f));
        // Whoever isn't drawn there has no name there either.
        isBeforeLens |= IsBodyGone;
        sheet?.Opacity = isBehindSomething || isCovered || isBeforeLens ? 0 : 1;
        var isTiny = letters is not null && letters.Size * height < (isWarning ? SmallestSentence : SmallestRead) * rect.Rect.Height;
        if (plate is not { IsEnabled: true } || low.Z <= 0 || isBeforeLens || isTiny)
            return;
        // The letters stand in the middle of a wide rectangle.
        var width = (high.X - low.X) * (label is null ? 1 : Math.Min(1, label.PreferredWidth / Math.Max(1, rect.Rect.Width)));
        place = new Rectangle((low.X + high.X - width) / 2, low.Y, width, height);
        if (gauge is { GameObject.ActiveInHierarchy: true })
            gaugePlace = gauge.FindIn(camera);
        if (Time.Frame < nextLook)
            return;
        nextLook = Time.Frame + FramesBetweenLooks;
        owner = GetInParent<IGameEntity>()?.Entity;
        sign = isSign ? null : FindSign();
        if (!body.Exists() && owner is BaseCharacterEntity or NpcEntity)
            body = BodyView.Find(owner.GameObject);
        var (middle, aside) = ((corners[0] + corners[2]) / 2, (corners[3] - corners[0]) * 0.15f);
        // For physics whoever has fallen still stands there.
        if (owner is BasePlayerCharacterEntity fallen && fallen.IsDead())
            middle.Y += SinksWithFallen.Depth;
        // Sheets are drawn over everything, so that no leaf cuts a name in two.
        isBehindSomething = sign.Exists() ? sign.isBehindSomething : IsHidden(camera, middle - aside) && IsHidden(camera, middle + aside);
        // His name on the roof before him would seem to be the house's.
        isBehindSomething |= !isSign && owner is NpcEntity && owner != addressed && IsHidden(camera, owner.Transform.Position + SeenBodies.Face);
    }

    // Whoever fights the player has his life beside him: on his shield or over his head it would seem to be the player's. It stands above
    // that of a foe before him.
    private Vector2 FindWay(Camera camera, Vector3 low, Vector3 high)
    {
        var own = new Rectangle(low.X, low.Y, high.X - low.X, high.Y - low.Y);
        if (gauge is { GameObject.ActiveInHierarchy: true } && gauge.FindIn(camera) is { Height: > 0 } bar)
        {
            // What its blow is called makes the name wider than the bar.
            var left = Math.Min(low.X, bar.X);
            own = new(left, bar.Y, Math.Max(high.X, bar.Right) - left, high.Y - bar.Y);
        }
        var (hero, aside, way) = (SeenBodies.HeroWithAir, 0f, 0f);
        if (hero.Meet(own) is { Width: > 0, Height: > 0 })
        {
            var (left, right) = (hero.X - own.Right, hero.Right - own.X);
            aside = -left < right - lift.Side * hero.Width * Indecision ? left : right;
            own = own with { X = own.X + aside };
        }
        foreach (var other in all) // the nearest first
        {
            if (other.gaugePlace.Height > 0 && other != this && other.Depth < Depth && other.Sheet.Meet(own with { Y = own.Y + way }) is { Width: > 0, Height: > 0 })
                way = other.Sheet.Top + other.gaugePlace.Height - own.Y;
        }
        return new(aside, way);
    }

    // His frame tells whose name it is.
    private bool IsOpponent => owner is BaseMonsterCharacterEntity && owner == opponent;

    // In a fight nobody reads what other beasts are called.
    private bool IsBystander =>
        PlayerCharacterController.IsFighting && owner is BaseMonsterCharacterEntity beast && beast.Exists() && beast.GetTargetEntity() != GameInstance.PlayingCharacterEntity;

    // In a duel only one name counts.
    private bool IsOnlooker => rival is not null && owner != rival && owner is NpcEntity or BasePlayerCharacterEntity;

    // Of two who stand side by side the same one stays above.
    private float Depth => distance + (lift.IsUp ? SideBySide : 0);

    private Rectangle Sheet => gaugePlace with { Height = Math.Max(gaugePlace.Height, place.Top - gaugePlace.Y) };

    private static void StandBelowNews(RectTransform rect, ref Vector3 low, ref Vector3 high)
    {
        var pixels = (high.Y - low.Y) / Math.Max(1, rect.Rect.Height);
        var moved = rect.AnchoredPosition.Y;
        var own = new Rectangle(low.X, low.Y - moved * pixels, high.X - low.X, high.Y - low.Y);
        // Right below the last line it would seem to be the next.
        var wanted = pixels > 0 ? -CoversNames.FindWayBelowNews(own, GapToNews * Canvas.ScreenScale) / pixels : 0;
        if (Math.Abs(wanted - moved) < 1)
            return;
        rect.AnchoredPosition = rect.AnchoredPosition with { Y = wanted };
        low.Y += (wanted - moved) * pixels;
        high.Y += (wanted - moved) * pixels;
    }

    private NameInWorld? FindSign()
    {
        foreach (var other in all)
        {
            if (other.isSign && owner is not null && other.owner == owner)
                return other;
        }
        return null;
    }

    private static bool IsHidden(Camera camera, Vector3 point) => Scenery.Hides(point, camera, 1 << GameInstance.Singleton.playerLayer);

    private bool IsReadable(int order)
    {
        if (place.Width <= 0 || isSign && owner is not null && NavigatorPopup.IsPinned(owner) || Plate.X < 0 || Plate.Right > Screen.Width || place.Top > Screen.Height || PanelAccess.IsMiddleTaken || isBehindSomething || !IsOpponent && (IsBystander || IsOnlooker || SeemsToBeAnothers()) || IsCoveredOrSpeech(place))
            return false;
        for (var i = 0; i < order; i++)
        {
            if (all[i].group.Opacity > 0
                && (all[i].place.Meet(place) is { Width: > 0, Height: > 0 } || all[i].gaugePlace.Meet(place) is { Width: > 0, Height: > 0 }
                    || IsSignOnNameOf(all[i]) || all[i].IsSignOnNameOf(this)))
                return false;
        }
        return true;
    }

    // It would seem to be his.
    private bool IsSignOnNameOf(NameInWorld other) =>
        isSign && !other.isSign && owner != other.owner
        && (place with { Y = place.Y - place.Height }).Meet(other.place) is { Width: > 0, Height: > 0 };
}
