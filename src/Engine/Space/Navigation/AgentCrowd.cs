using System.Numerics;

namespace Engine.Space;

/// <summary>Knows which agents and movers are near each other and finds ways between them.</summary>
internal static class AgentCrowd
{
    private const float CellSize = 3;
    private const int Buckets = 1024;

    /// <summary>Seconds that an agent looks ahead.</summary>
    private const float Foresight = 1.5f;

    /// <summary>Both sides of somebody straight ahead are as good, so it keeps to the one that it has begun with.</summary>
    private const float Steadiness = 0.1f;

    private static readonly List<Component> walkers = [];
    private static readonly int[] first = new int[Buckets];
    private static int[] following = new int[64];
    private static int frame = -1;

    // Degrees off the straight way, the best first; more careful agents try more of them.
    private static readonly (float Cosine, float Sine)[] turns = Array.ConvertAll(
        [0f, 25f, -25f, 50f, -50f, 80f, -80f, 12f, -12f, 110f, -110f, 37f, -37f, 65f, -65f, 150f, -150f],
        degrees => (MathF.Cos(degrees * MathF.PI / 180), MathF.Sin(degrees * MathF.PI / 180))
    );

    public static void Reset() => walkers.Clear();

    public static void Join(Component walker) => walkers.Add(walker);

    public static void Leave(Component walker)
    {
        walkers.Remove(walker);
        frame = -1;
    }

    /// <summary>The velocity nearest to the wanted one that doesn't soon run into somebody.</summary>
    public static Vector3 Steer(Agent agent, Vector3 wanted)
    {
        if (agent.Avoidance <= 0 || wanted == Vector3.Zero)
            return wanted;
        Sort();
        Span<Neighbour> near = stackalloc Neighbour[12];
        near = near[..FindNear(agent, near)];
        if (near.Length == 0)
            return wanted;
        var (best, leastCost) = (Vector3.Zero, 1.5f); // waiting is an answer, too
        var choices = Math.Min(turns.Length, 3 + 4 * agent.Avoidance);
        for (var i = 0; i < choices * 2; i++)
        {
            var (cosine, sine) = turns[i / 2];
            var pace = i % 2 == 0 ? 1 : 0.4f;
            var choice = new Vector3(wanted.X * cosine + wanted.Z * sine, 0, wanted.Z * cosine - wanted.X * sine) * pace;
            var cost = (Vector3.Distance(choice, wanted) + Steadiness * Vector3.Distance(choice, agent.Velocity)) / wanted.Length();
            foreach (ref readonly var other in near)
                cost += other.CostOf(choice);
            if (cost < leastCost)
                (best, leastCost) = (choice, cost);
        }
        foreach (ref readonly var other in near)
            best += other.Push;
        return best.Length() > agent.Speed ? best.Normalized() * agent.Speed : best;
    }

    // All by the part of the map that they are in, once a frame.
    private static void Sort()
    {
        if (frame == Time.Frame)
            return;
        frame = Time.Frame;
        if (following.Length < walkers.Count)
            following = new int[walkers.Count * 2];
        Array.Fill(first, -1);
        for (var i = 0; i < walkers.Count; i++)
        {
            ref var bucket = ref first[Bucket(walkers[i].Transform.Position, 0, 0)];
            (following[i], bucket) = (bucket, i);
        }
    }

    private static int FindNear(Agent agent, Span<Neighbour> near)
    {
        var position = agent.Transform.Position;
        var count = 0;
        for (var cell = 0; cell < 9; cell++)
        {
            for (var i = first[Bucket(position, cell % 3 - 1, cell / 3 - 1)]; i >= 0; i = following[i])
            {
                var other = walkers[i];
                var apart = other.Transform.Position - position;
                if (other.GameObject == agent.GameObject || MathF.Abs(apart.Y) > agent.Height || apart.X * apart.X + apart.Z * apart.Z > CellSize * CellSize)
                    continue;
                if (other is Mover && (agent.PressesOn || !agent.AvoidsMovers))
                    continue;
                // The nearest few are enough.
                var at = Math.Min(count, near.Length - 1);
                while (at > 0 && near[at - 1].Apart.LengthSquared() > apart.LengthSquared())
                    at--;
                if (at == near.Length - 1 && count == near.Length && near[at].Apart.LengthSquared() <= apart.LengthSquared())
                    continue;
                count = Math.Min(count + 1, near.Length);
                near[at..(count - 1)].CopyTo(near[(at + 1)..]);
                near[at] = Neighbour.Of(agent, other, apart with { Y = 0 });
            }
        }
        return count;
    }

    private static int Bucket(Vector3 position, int aside, int ahead)
    {
        var x = (int)MathF.Floor(position.X / CellSize) + aside;
        var z = (int)MathF.Floor(position.Z / CellSize) + ahead;
        return (x * 73856093 ^ z * 19349663) & (Buckets - 1);
    }

    private readonly record struct Neighbour(Vector3 Apart, float Share, Vector3 Expected, float Room)
    {
        /// <summary>Of two agents on their way each does half of the evading. Who stands or is a mover does none.</summary>
        public static Neighbour Of(Agent agent, Component other, Vector3 apart) => other switch
        {
            Agent { Velocity: var velocity, Radius: var radius } when velocity != Vector3.Zero => new(apart, 2, agent.Velocity + velocity, agent.Radius + radius),
            Agent { Radius: var radius } => new(apart, 1, default, agent.Radius + radius),
            Mover { Velocity: var velocity, Radius: var radius } => new(apart, 1, velocity with { Y = 0 }, agent.Radius + radius),
            _ => default,
        };

        /// <summary>Away from a neighbour that is too near.</summary>
        public Vector3 Push => Apart.Normalized() * (Math.Min(0, Apart.Length() - Room) * 0.5f / Time.Delta);

        /// <summary>High if the velocity soon leads into this neighbour.</summary>
        public float CostOf(Vector3 velocity)
        {
            var closing = Share * velocity - Expected;
            var along = Vector3.Dot(Apart, closing);
            var tooNear = Apart.LengthSquared() - Room * Room;
            if (tooNear < 0)
                return along > 0 ? 4 : 0;
            if (along <= 0)
                return 0;
            var speedSquared = closing.LengthSquared();
            var root = along * along - speedSquared * tooNear;
            if (root <= 0)
                return 0;
            var time = (along - MathF.Sqrt(root)) / speedSquared;
            return time < Foresight ? (Foresight - time) / (time + 0.1f) : 0;
        }
    }
}
