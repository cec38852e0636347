namespace Engine.Sounds;

/// <summary>Echoes that run into each other, as from the walls of a room.</summary>
internal static class Hall
{
    private static readonly int[] ways = [1557, 1617, 1491, 1422, 1277, 1356];

    public static void Add(float[] samples, float share)
    {
        var wet = new float[samples.Length];
        foreach (var way in ways)
        {
            var line = new float[way];
            var soft = 0f;
            // Twice around, so that the end of a loop is heard in its beginning.
            for (var i = 0; i < samples.Length * 2; i++)
            {
                var at = i % way;
                var back = line[at];
                soft += (back - soft) * 0.6f;
                line[at] = samples[i % samples.Length] + soft * 0.82f;
                if (i >= samples.Length)
                    wet[i - samples.Length] += back;
            }
        }
        for (var pass = 0; pass < 2; pass++)
        {
            var line = new float[pass == 0 ? 225 : 556];
            for (var i = 0; i < wet.Length; i++)
            {
                var back = line[i % line.Length];
                var value = wet[i];
                wet[i] = back - value * 0.5f;
                line[i % line.Length] = value + back * 0.5f;
            }
        }
        for (var i = 0; i < samples.Length; i++)
            samples[i] += wet[i] * share * 0.16f;
    }
}
