/// <summary>One claim about speed. It is found by its class; the name on the command line selects it.</summary>
public interface IBenchmark
{
    string Name { get; }

    /// <summary>Prints what it measured and says whether the claim holds.</summary>
    bool Run();
}
