using Engine.Devices;
using Engine.Pictures;
using Engine.Space;
using Engine.Widgets;
using Torvane;

namespace Brevant;

public partial class NavigatorPopup
{
    // What an icon still lacks after a frame. It glides instead of trembling with the camera, but doesn't lag behind where frames are few.
    private const float Rest = 15f / 34;
    private const float FewFrames = 30;

    private const float NameHeight = 0.2f;
    private const float AtHand = 3; // metres
    private const float WithinCall = 25;

    // What lies far away is pointed at from above the horizon: over a roof close by it would seem to be in that house.
    private const float Far = 60;
    private const float VeryFar = 90;
    private const float Sky = 0.6f; // of the picture's height

    // Of the last frame, also those of other popups: a lesson and an errand may lead the same way.
    private static readonly List<(Rectangle Place, GameObject Who)> pinned = [];
    private static readonly List<Rectangle> placesAtEdge = [];
    private static int lastFrame;

    // Of this frame, also those of popups before this one. The nearest is first.
    private static readonly List<(float Distance, NavigatorIconUI Icon)> clear = [];

    private static bool IsShowing => Time.Frame - lastFrame is 0 or 1;

    /// <summary>Whose pin is there: a click on it means him.</summary>
    internal static GameObject? FindOwnerAt(Vector2 pixel)
    {
        if (!IsShowing || !PanelAccess.IsNoneOpen)
            return null;
        foreach (var (place, who) in pinned)
        {
            if (place.Contains(pixel) && who.Exists())
                return who;
        }
        return null;
    }

    /// <summary>Whose pin says already that he is to be talked to.</summary>
    internal static bool IsPinned(Component somebody)
    {
        if (!IsShowing)
            return false;
        foreach (var (_, who) in pinned)
        {
            if (who == somebody.GameObject)
                return true;
        }
        return false;
    }

    /// <summary>A sign at the edge shows the way to all that can't be seen; a name there is seen again a step later.</summary>
    internal static bool IsAnyAtEdge(Rectangle place)
    {
        if (!IsShowing || !PanelAccess.IsNoneOpen)
            return false;
        foreach (var taken in placesAtEdge)
        {
            if (taken.Meet(place) is { Width: > 0, Height: > 0 })
                return true;
        }
        return false;
    }

    /// <summary>A sign in the picture says how far the quest of that number leads.</summary>
    internal static bool TellsDistanceOf(int number)
    {
        if (!IsShowing || number == 0)
            return false;
        foreach (var (_, icon) in clear)
        {
            if (icon.Exists() && icon.pin?.Number == number && icon is { look.Opacity: > 0, distance.ActiveInHierarchy: true })
                return true;
        }
        return false;
    }

    internal static void AddPlaces(List<Rectangle> places)
    {
        if (!IsShowing)
            return;
        foreach (var (_, icon) in clear)
        {
            if (icon.Exists())
                places.Add(icon.Place);
        }
    }

    private void PlaceIcons()
    {
        if (Camera.Main is not { } camera || BasePlayerCharacterController.Singleton is not { } controller || !controller.Exists()
            || controller.MovementTransform is not { } player)
            return;
        if (lastFrame != Time.Frame)
        {
            pinned.Clear();
            placesAtEdge.Clear();
            clear.Clear();
            Choose(player.Position);
        }
        lastFrame = Time.Frame;
        var rest = MathF.Pow(Rest, Math.Max(1, Time.Delta * FewFrames));
        foreach (var (target, icon) in targetDict)
        {
            if (!icon.Exists())
                continue;
            var wasSeen = icon.GameObject.ActiveSelf;
            if (!IsChosen(icon))
            {
                icon.GameObject.SetActive(false);
                continue;
            }
            var wanted = FindPlace(camera, target, icon);
            // What lies behind is seen mirrored.
            if (wanted.Z < 0)
                wanted.X = Screen.Width - wanted.X;
            if (wanted.Z > 0)
                wanted.Y = Math.Max(wanted.Y, Sky * Screen.Height * Math.Clamp((Vector3.Distance(target.Position, player.Position) - Far) / (VeryFar - Far), 0, 1));
            var at = !wasSeen ? wanted : Time.Delta > 0 ? wanted + (icon.Transform.Position - wanted) * rest : icon.Transform.Position;
            var distance = Vector3.Distance(target.Position, player.Position);
            var isNear = icon.LimitedDistance < 0 || distance <= icon.LimitedDistance;
            icon.GameObject.SetActive(isNear);
            if (!isNear)
                continue;
            icon.SetDistanceText(QuestDistance.FindMetres(icon.pin?.Number ?? 0) ?? DistanceText.MetresBetween(target.Position, player.Position));
            icon.Transform.Position = KeepOnScreen(at);
            var isAtEdge = icon.KeepReadable(isBehind: at.Z < 0);
            // Right before him a hint says what can be done there.
            if (!icon.HasRoom || isAtEdge && distance < AtHand && at.Z > 0)
            {
                icon.Hide();
                continue;
            }
            var isFarBeast = distance > WithinCall && target.GameObject.Get<BaseMonsterCharacterEntity>() is not null;
            icon.LeadTo(isAtEdge || isFarBeast ? target : null);
            if (isAtEdge)
                FreeRoom.Take(icon.OwnRoom);
            else
                Lift(icon);
            icon.Glide(isNew: !wasSeen);
            foreach (var (_, other) in clear)
                icon.KeepOff(other);
            AddClear(distance, icon);
            if (isAtEdge)
                placesAtEdge.Add(icon.Place);
            if (!isAtEdge && !isFarBeast && FindHead(target) is not null)
                pinned.Add((icon.face!.WorldRect, target.GameObject));
        }
        for (var i = 0; i < clear.Count; i++)
            clear[i].Icon.Show(clear[i].Icon.pin is { Number: > 0 } || !NameInWorld.IsAnyAt(clear[i].Icon.Place) && !IsBehindNearer(i));
    }

    // Above the name of somebody, who would be hidden by it and hard to click.
    private static Vector3 FindPlace(Camera camera, Transform target, NavigatorIconUI icon)
    {
        if (FindHead(target) is not { } head)
            return camera.WorldToScreen(target.Position + new Vector3(0, HeightOf(target.GameObject), 0));
        var above = camera.WorldToScreen(head.Position + new Vector3(0, NameHeight, 0));
        above.Y += icon.Place.Height;
        return above;
    }

    private static Transform? FindHead(Transform target) => target.GameObject.Get<BaseGameEntity>() switch
    {
        BaseCharacterEntity somebody => somebody.CharacterUiTransform,
        NpcEntity { isThing: false } somebody => somebody.CharacterUiTransform,
        _ => null,
    };

    // What lies in a field can't be seen down to its foot.
    private static float HeightOf(GameObject thing) =>
        thing.Get<ItemDropEntity>() is null || thing.Get<BoxCollider>() is not { } room ? 0 : room.Size.Y;

    // Rather before a name than behind a list.
    private void Lift(NavigatorIconUI icon)
    {
        var free = icon.face!.Position;
        if (icon.pin is { Number: > 0 })
            StandWithDistance(icon);
        else
            StandAboveNames(icon.face);
        if (FreeRoom.IsCovered(icon.Place))
            icon.face.Position = free;
    }

    // A pin before a name hides who that is.
    private static void StandAboveNames(RectTransform sign) => sign.Position += new Vector3(0, AboveHeads.FindLift(sign.WorldRect), 0);

    // Its row says how far it is, so it says the same: above names, and above the signs that lie in the same direction.
    private void StandWithDistance(NavigatorIconUI icon)
    {
        var sign = icon.face!;
        sign.Position += new Vector3(0, AboveHeads.FindLift(icon.Place), 0);
        var room = RoomOf(sign);
        for (var i = 0; i < clear.Count; i++)
        {
            var other = clear[i].Icon.face!.Position;
            if (!AreTooClose(other, sign.Position, room))
                continue;
            sign.Position = sign.Position with { Y = other.Y + room.Y };
            i = -1; // there may be another one
        }
    }

    private void AddClear(float distance, NavigatorIconUI icon)
    {
        var at = clear.Count;
        while (at > 0 && clear[at - 1].Distance > distance)
            at--;
        clear.Insert(at, (distance, icon));
    }

    // Two distances in one place can't be read.
    private bool IsBehindNearer(int index)
    {
        var sign = clear[index].Icon.face!;
        for (var i = 0; i < index; i++)
        {
            if (AreTooClose(clear[i].Icon.face!.Position, sign.Position, RoomOf(sign)))
                return true;
        }
        return false;
    }

    /// <summary>With its distance.</summary>
    private static Vector2 RoomOf(RectTransform sign) => new(sign.WorldRect.Width * 1.8f, sign.WorldRect.Height * 1.6f);

    private static bool AreTooClose(Vector3 one, Vector3 other, Vector2 room) =>
        MathF.Abs(other.X - one.X) < room.X && MathF.Abs(other.Y - one.Y) < room.Y * 0.99f;

    private static Vector3 KeepOnScreen(Vector3 at) => new(
        Math.Clamp(at.X, 0, Screen.Width), at.Z < 0 ? 0 : Math.Clamp(at.Y, 0, Screen.Height), Math.Max(at.Z, 0));
}
