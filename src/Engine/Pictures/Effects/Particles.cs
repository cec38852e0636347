using System.Numerics;

namespace Engine.Pictures;

/// <summary>Many small short-lived things: sparks, dust, smoke, leaves, blood. Without a window none are made.</summary>
[HookOrder(LateFrame = 50)]
public sealed class Particles : ManyView
{
    private const float FarFrom = 30;

    // Metres before the eye: a spark there would be a boulder, and a ring of light all that one sees.
    private const float Hidden = 0.5f;
    private const float Whole = 1.5f;
    private const float WholePerSize = 4;

    // The same for those that mustn't look wide.
    private const float GoneWithin = 3;

    // Metres beside the way from the eye to who talks: a fire there would burn before their faces.
    private const float BeforeFaces = 0.35f;
    private const float BesideFaces = 0.9f;
    private const float ChestHeight = 1.2f;

    private static readonly Mesh chip = MakeChip();

    /// <summary>What each one looks like; a small ball by itself.</summary>
    [Authored] private Model? shape;
    [Authored] private bool loops = true;
    [Authored] private bool playsAtStart = true;

    /// <summary>How many at the start, and how many a second for as long as it goes on.</summary>
    [Authored] private int burst;
    [Authored] private float rate = 10;
    [Authored] private float duration = 1;

    // Least and most, drawn for each one.
    [Authored] private Vector2 life = new(0.6f, 1);
    [Authored] private Vector2 speed = new(1, 2);
    [Authored] private Vector2 size = new(0.08f, 0.14f);

    /// <summary>Degrees around the object's upward axis.</summary>
    [Authored] private float spread = 25;

    /// <summary>Metres around the object in which they appear.</summary>
    [Authored] private float area = 0.1f;
    [Authored] private float gravity;

    /// <summary>By how much wind makes them faster each second, in the world.</summary>
    [Authored] private Vector3 wind;

    /// <summary>The share of its speed that one loses in a second.</summary>
    [Authored] private float drag;

    /// <summary>The size at the end of its life as a share of that at the start.</summary>
    [Authored] private float growth;

    /// <summary>Off: they stay upright, as flames do.</summary>
    [Authored] private bool tumbles = true;

    /// <summary>By how much longer than wide they are, the way they fly: wind draws smoke out.</summary>
    [Authored] private float drawn;
    [Authored] private Colour colour = Colour.White;
    [Authored] private Colour endColour = Colour.White;

    /// <summary>Smoke and dust: each one is thin at its edge. Only for translucent ones.</summary>
    [Authored] private bool isSoft;

    /// <summary>0 to 1: how far in that begins. With little of it smoke has a shape.</summary>
    [Authored] private float edge = 1;

    /// <summary>How wide one may look, in metres for each metre from the eye, right before which there is none then. 0: as wide as it is.</summary>
    [Authored] private float widest;

    /// <summary>0 to 1: shines by itself.</summary>
    [Authored] private float glow;

    /// <summary>Those in the air go along with it, instead of staying where they began.</summary>
    [Authored] private bool isCarried;

    private Particle[] alive = [];
    private int aliveCount;
    private float due;
    private float elapsed;
    private bool hasLostHold;
    private bool isFar;
    private Vector3? seenFrom;
    private (Vector3 One, Vector3 Other, float Share)? talk;
    private Vector3 wasAt;
    private float shapeRadius = 0.5f;

    public bool IsPlaying { get; private set; }

    public bool Loops { get => loops; set => loops = value; }

    public bool PlaysAtStart { get => playsAtStart; set => playsAtStart = value; }

    public Colour Colour { get => colour; set => colour = value; }

    public Colour EndColour { get => endColour; set => endColour = value; }

    public override Mesh? Mesh => Count == 0 || hasLostHold ? null : (isFar ? shape?.ReadyFarMesh : null) ?? shape?.Mesh ?? chip;

    public override bool IsTranslucent => colour.A < 1 || endColour.A < 1;

    public override void Prepare(Camera camera)
    {
        var eye = camera.Transform.Position;
        isFar = Vector3.DistanceSquared(eye, Centre) > FarFrom * FarFrom;
        if (camera.Focus is not null)
            seenFrom = eye;
        talk = camera is { Focus: not null, Talk: { } pair } ? (pair.One.Position, pair.Other.Position, camera.Foe.W) : null;
        if (Mesh is { } mesh)
            shapeRadius = mesh.Radius;
        hasLostHold = Count > 0 && camera.Focus is not null && Sightline.HasLostHold(this, eye);
    }

    public void Play()
    {
        IsPlaying = MainLoop.HasWindow;
        elapsed = due = 0;
        if (!IsPlaying)
            return;
        wasAt = Transform.Position;
        // Chance lets a fire have one more flame than ever before even after minutes.
        var most = aliveCount + burst + (int)(rate * (loops ? life.Y : Math.Min(life.Y, duration))) + 2;
        if (alive.Length < most)
            Array.Resize(ref alive, most);
        Reserve(most);
        for (var i = 0; i < burst; i++)
            Emit();
    }

    /// <summary>Makes no more; those in the air live on.</summary>
    public void Stop() => IsPlaying = false;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        CastsShadow = false;
        if (playsAtStart)
            Play();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Stop();
        aliveCount = 0;
        Clear();
    }

    protected override void OnLateFrame()
    {
        var seconds = Time.Delta;
        if (IsPlaying)
        {
            elapsed += seconds;
            due += rate * seconds;
            for (; due >= 1; due--)
                Emit(seconds * SharedRandom.Unit);
            if (!loops && elapsed >= duration)
                Stop();
        }
        if (aliveCount > 0 || Count > 0)
            Move(seconds);
    }

    // Those of a long frame didn't all begin at its start, or a fire would have no flames where frames are slow.
    private void Emit(float wait = 0)
    {
        if (aliveCount == alive.Length)
            Array.Resize(ref alive, Math.Max(16, aliveCount * 2));
        var tilt = MathF.Sqrt(SharedRandom.Unit) * spread;
        var way = Angles.FromEuler(new Vector3(tilt, SharedRandom.Range(0f, 360f), 0));
        var aside = SharedRandom.InsideUnitCircle * area;
        var velocity = Vector3.Transform(Vector3.Transform(Vector3.UnitY, way), Transform.Rotation) * SharedRandom.Range(speed.X, speed.Y);
        alive[aliveCount++] = new Particle
        {
            Position = Transform.ToWorld(new Vector3(aside.X, 0, aside.Y)) - velocity * wait,
            Speed = velocity,
            Age = -wait,
            Life = Math.Max(0.01f, SharedRandom.Range(life.X, life.Y)),
            Size = SharedRandom.Range(size.X, size.Y),
            Spin = SharedRandom.Range(-4f, 4f),
        };
    }

    private void Move(float seconds)
    {
        Clear();
        var low = new Vector3(float.MaxValue);
        var high = new Vector3(float.MinValue);
        var kept = 0;
        var slowing = MathF.Exp(-drag * seconds);
        var carried = isCarried ? Transform.Position - wasAt : Vector3.Zero;
        wasAt = Transform.Position;
        for (var i = 0; i < aliveCount; i++)
        {
            var one = alive[i];
            one.Age += seconds;
            if (one.Age >= one.Life)
                continue;
            one.Speed = one.Speed * slowing + (wind - new Vector3(0, gravity, 0)) * seconds;
            one.Position += one.Speed * seconds + carried;
            alive[kept++] = one;
            Show(one);
            low = Vector3.Min(low, one.Position);
            high = Vector3.Max(high, one.Position);
        }
        aliveCount = kept;
        if (kept > 0)
            (Centre, Radius) = ((low + high) / 2, (high - low).Length() / 2 + size.Y * (1 + growth));
    }

    private void Show(in Particle one)
    {
        var share = one.Age / one.Life;
        // Comes quickly, goes slowly. Smoke that lives for long would begin as a string of balls.
        var now = one.Size * (1 + (growth - 1) * share) * Math.Clamp(Math.Max(share * 8, one.Age * 3), 0, 1);
        if (seenFrom is { } eye)
        {
            now *= Math.Clamp((Vector3.Distance(eye, one.Position) - Hidden) / (Whole + now * shapeRadius * WholePerSize - Hidden), 0, 1);
            if (widest > 0)
            {
                var away = Vector3.Distance(eye, one.Position);
                now = Math.Min(now, widest * away / (2 * shapeRadius)) * Math.Clamp(away - GoneWithin, 0, 1);
            }
            if (talk is { } pair)
                now *= 1 - pair.Share * (1 - Math.Min(FindRoom(eye, pair.One, one.Position), FindRoom(eye, pair.Other, one.Position)));
        }
        var tilt = tumbles ? one.Spin : 0;
        var place = drawn > 0 ? DrawOut(one.Speed, now) : Matrix4x4.CreateScale(now) * Matrix4x4.CreateFromYawPitchRoll(one.Spin * one.Age, tilt, tilt * one.Age);
        place.Translation = one.Position;
        var tint = Colour.Mix(colour, endColour, share);
        Add(new Instance(place, tint) { Glow = tint.ToLight() with { W = glow }, Effects = new Vector4(0, 0, 0, isSoft ? edge : 0) });
    }

    private Matrix4x4 DrawOut(Vector3 way, float wide)
    {
        var along = Vector3.Normalize(way + new Vector3(0, 1e-4f, 0));
        var aside = Vector3.Normalize(Vector3.Cross(along, Math.Abs(along.X) < 0.7f ? Vector3.UnitX : Vector3.UnitZ));
        var (x, y, z) = (aside * wide, along * (wide * (1 + drawn)), Vector3.Cross(aside, along) * wide);
        return new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1);
    }

    // 0 right before somebody, 1 beside him or behind.
    private static float FindRoom(Vector3 eye, Vector3 feet, Vector3 place)
    {
        var way = feet + new Vector3(0, ChestHeight, 0) - eye;
        var share = Vector3.Dot(place - eye, way) / way.LengthSquared();
        return share is > 0 and < Sightline.BeforePerson ? Math.Clamp((Vector3.Distance(place, eye + way * share) - BeforeFaces) / (BesideFaces - BeforeFaces), 0, 1) : 1;
    }

    private static Mesh MakeChip()
    {
        var model = new Model { Name = "chip" };
        model.shapes.Add(new ModelShape { kind = ShapeKind.Ball, detail = 0, colour = "#ffffff", mottle = 0 });
        return model.Mesh;
    }

    private struct Particle
    {
        public Vector3 Position;
        public Vector3 Speed;
        public float Age;
        public float Life;
        public float Size;
        public float Spin;
    }
}
