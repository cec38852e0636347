/// <summary>What a peer noticed to be wrong; the test reads it from its output.</summary>
public static class Faults
{
    private static int count;

    public static void Check(bool isRight, string otherwise)
    {
        if (!isRight && count++ < 20)
            Console.WriteLine($"! {otherwise}");
    }
}
