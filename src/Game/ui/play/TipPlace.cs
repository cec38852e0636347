namespace Brevant;

/// <summary>
/// Finds where a tip stands: right beside its thing, or beside the panel in which that lies, as near to it and as level with it as it hides
/// nothing. Where something is in the way it slides along; where nothing is free it hides what is worth least.
/// </summary>
internal static class TipPlace
{
    /// <param name="thing">What the tip is about.</param>
    /// <param name="panel">In which that lies.</param>
    /// <param name="room">In which the tip has to stay.</param>
    /// <param name="around">What it could hide, and how much farther away it rather stands.</param>
    /// <returns>Also how much farther away it would rather stand, because of all that it hides there.</returns>
    public static (Rectangle Place, float Hidden) Find(Vector2 size, Rectangle thing, Rectangle panel, Rectangle room, float gap, List<(Rectangle Place, float Way)> around)
    {
        var (best, least, hidden) = (default(Rectangle), float.PositiveInfinity, 0f);
        var (middle, level) = (thing.Centre.X - size.X / 2, thing.Top - Math.Max(size.Y, (size.Y + thing.Height) / 2));
        foreach (var beside in (ReadOnlySpan<Rectangle>)[thing, panel])
        {
            Slide(new(middle, beside.Top + gap), Vector2.UnitX);
            Slide(new(beside.X - gap - size.X, level), Vector2.UnitY);
            Slide(new(beside.Right + gap, level), Vector2.UnitY);
            Slide(new(middle, beside.Y - gap - size.Y), Vector2.UnitX);
        }
        return (best, hidden);

        void Slide(Vector2 corner, Vector2 along)
        {
            var end = Vector2.Dot(room.Size, along);
            for (var way = 0f; way < Math.Min(least, end); way += gap)
            {
                Try(corner - along * way, way);
                Try(corner + along * way, way);
            }
        }

        void Try(Vector2 corner, float way)
        {
            var place = new Rectangle(
                Math.Max(room.X, Math.Min(corner.X, room.Right - size.X)), Math.Max(room.Y, Math.Min(corner.Y, room.Top - size.Y)), size.X, size.Y);
            way += Math.Max(0, Math.Max(thing.X - place.Right, place.X - thing.Right)) + Math.Max(0, Math.Max(thing.Y - place.Top, place.Y - thing.Top));
            var free = way;
            for (var i = 0; i < around.Count && way < least; i++)
            {
                if (around[i].Place.Meet(place) is { Width: > 0, Height: > 0 })
                    way += around[i].Way;
            }
            if (way < least)
                (best, least, hidden) = (place, way, way - free);
        }
    }
}
