namespace Engine.Widgets;

/// <summary>Children one after the other, in a row or in a column.</summary>
public abstract class LineLayout : LayoutGroup
{
    [Authored] private float spacing;
    [Authored] private bool stretches = true;
    [Authored] private bool squeezes = true;
    [Authored] private bool closesGaps;

    public float Spacing { get => spacing; set => Set(ref spacing, value); }

    /// <summary>Children fill the other direction: the height of a row, the width of a column.</summary>
    public bool Stretches { get => stretches; set => Set(ref stretches, value); }

    /// <summary>Children that find too little room give way. Those in a window that scrolls reach beyond it instead.</summary>
    public bool Squeezes { get => squeezes; set => Set(ref squeezes, value); }

    /// <summary>A child without any length, like a list of nothing, stands as if it weren't there.</summary>
    public bool ClosesGaps { get => closesGaps; set => Set(ref closesGaps, value); }

    private protected abstract int Axis { get; }

    private protected override bool RunsDown => Axis == 1;

    private protected override SizeWish AddUp(int axis)
    {
        var (least, preferred, growth) = (0f, 0f, 0f);
        foreach (var rect in Arranged)
        {
            var wish = rect.Measure(axis);
            if (axis == Axis)
            {
                least += wish.Least;
                preferred += wish.Preferred;
            }
            else
            {
                least = Math.Max(least, wish.Least);
                preferred = Math.Max(preferred, wish.Preferred);
            }
            growth = Math.Max(growth, wish.Growth);
        }
        var extra = Before(axis) + After(axis);
        if (axis == Axis)
            extra += AddUpGaps();
        return new SizeWish(least + extra, preferred + extra, growth);
    }

    internal override void Arrange(int axis)
    {
        if (axis == Axis)
            ArrangeAlong(axis);
        else
            ArrangeAcross(axis);
    }

    private void ArrangeAcross(int axis)
    {
        var room = Length(axis) - Before(axis) - After(axis);
        foreach (var rect in Arranged)
        {
            var wish = rect.Measure(axis);
            var length = stretches || wish.Growth > 0 ? room : Math.Min(wish.Preferred, Math.Max(room, wish.Least));
            rect.Take(axis, length, Before(axis) + (room - length) * Align(axis));
        }
    }

    private void ArrangeAlong(int axis)
    {
        var (least, preferred, growth) = (0f, 0f, 0f);
        foreach (var rect in Arranged)
        {
            var wish = rect.Measure(axis);
            least += wish.Least;
            preferred += wish.Preferred;
            growth += wish.Growth;
        }
        var room = Length(axis) - Before(axis) - After(axis) - AddUpGaps();
        var left = Math.Max(0, room - preferred);
        // Too little room: all give way in proportion to what they can spare.
        var given = room >= preferred || !squeezes ? 1 : preferred > least ? Math.Max(0, room - least) / (preferred - least) : 0;
        var used = growth > 0 ? Math.Max(room, preferred) : least + (preferred - least) * given;
        // A column runs downwards, a row to the right.
        var isDown = axis == 1;
        var slack = room - used;
        var at = isDown ? Length(axis) - After(axis) - slack * (1 - Align(axis)) : Before(axis) + slack * Align(axis);
        foreach (var rect in Arranged)
        {
            var wish = rect.Measure(axis);
            var length = wish.Least + (wish.Preferred - wish.Least) * given + (growth > 0 ? left * wish.Growth / growth : 0);
            rect.Take(axis, length, isDown ? at - length : at);
            var step = length + (HasGap(wish) ? spacing : 0);
            at += isDown ? -step : step;
        }
    }

    private bool HasGap(in SizeWish wish) => !closesGaps || wish.Preferred > 0 || wish.Growth > 0;

    private float AddUpGaps()
    {
        var count = Arranged.Count;
        for (var i = 0; closesGaps && i < Arranged.Count; i++)
        {
            if (!HasGap(Arranged[i].Measure(Axis)))
                count--;
        }
        return Math.Max(0, count - 1) * spacing;
    }
}
