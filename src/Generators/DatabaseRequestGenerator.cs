using System.Collections.Immutable;
using System.Linq;
using System.Text;
using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;

namespace Generators;

/// <summary>Makes all that only carries a question to the database: from its number and the signature of its rule.</summary>
[Generator]
public sealed class DatabaseRequestGenerator : IIncrementalGenerator
{
    private const string Attribute = "Torvane.DatabaseRequestAttribute";
    private const string Service = "Torvane.DatabaseNetworkManager";
    private const string Nothing = "global::Engine.Net.EmptyMessage";

    private static readonly DiagnosticDescriptor NoRule = new(
        "NET004", "A question without a rule",
        "DatabaseNetworkManager has no rule 'Task {0}(RequestContext context, {1}Req request, RequestAnswer<{1}Resp> answer)' for {2}",
        "Network", DiagnosticSeverity.Error, true);

    private static readonly DiagnosticDescriptor TakenNumber = new(
        "NET005", "Two questions with one number", "{0} and {1} have the same number", "Network", DiagnosticSeverity.Error, true);

    /// <summary>How the operation of <c>IDatabaseClient</c> is called that belongs to a number.</summary>
    public static string OperationOf(ISymbol number) =>
        number.GetAttributes().SelectMany(one => one.NamedArguments).FirstOrDefault(one => one.Key == "Operation").Value.Value as string
        ?? number.Name.Substring("Request".Length) + "Async";

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var questions = context.SyntaxProvider.ForAttributeWithMetadataName(Attribute, (_, _) => true, (found, _) => Describe(found)).Collect();
        context.RegisterSourceOutput(questions, Write);
    }

    private static Question Describe(GeneratorAttributeSyntaxContext found)
    {
        var number = found.TargetSymbol.Name;
        var name = number.Substring("Request".Length);
        var operation = OperationOf(found.TargetSymbol);
        var rule = Named("Rule") as string ?? Regex.Replace(operation, "Async$", "");
        var parameters = found.SemanticModel.Compilation.GetTypeByMetadataName(Service)!.GetMembers(rule).OfType<IMethodSymbol>()
            .Select(method => method.Parameters).FirstOrDefault(one => one.Length is 3 or 4 && one[one.Length - 1].Type.Name == "RequestAnswer");
        return new Question(
            name, number, operation, rule,
            parameters.IsDefault ? null : Full(parameters[parameters.Length - 2].Type),
            parameters.IsDefault ? Nothing : Full(((INamedTypeSymbol)parameters[parameters.Length - 1].Type).TypeArguments[0]),
            !parameters.IsDefault && parameters.Length == 4,
            FindTwin((IFieldSymbol)found.TargetSymbol), Named("Path") as string, Named("IsRepeatable") is true, Named("IsOnWeb") is not false,
            Named("IsExtension") is true);

        object? Named(string of) => found.Attributes[0].NamedArguments.FirstOrDefault(one => one.Key == of).Value.Value;
    }

    // Also among those that aren't made here.
    private static string? FindTwin(IFieldSymbol number) =>
        number.ContainingType.GetMembers().OfType<IFieldSymbol>()
            .FirstOrDefault(other => other.Name != number.Name && Equals(other.ConstantValue, number.ConstantValue))?.Name;

    private static string Full(ITypeSymbol type) => type.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat);

    private static void Write(SourceProductionContext output, ImmutableArray<Question> questions)
    {
        if (questions.IsEmpty)
            return;
        var (operations, sends, posts, paths, registration) =
            (new StringBuilder(), new StringBuilder(), new StringBuilder(), new StringBuilder(), new StringBuilder());
        foreach (var one in questions)
        {
            if (one.Twin is not null)
                output.ReportDiagnostic(Diagnostic.Create(TakenNumber, null, one.Number, one.Twin));
            if (one.Asked is null)
            {
                output.ReportDiagnostic(Diagnostic.Create(NoRule, null, one.Rule, one.Name, one.Number));
                continue;
            }
            var answered = one.Answered == Nothing ? "" : $"<{one.Answered}>";
            var signature = $"global::System.Threading.Tasks.Task<DatabaseApiResult{answered}> {one.Operation}({(one.IsOfPlayer ? "string askerId, " : "")}{(one.Asked == Nothing ? "" : $"{one.Asked} request")})";
            operations.Append($"    {signature} => throw Missing();\n");
            sends.Append($"    public {signature} =>\n        SendRequest{(answered.Length == 0 ? "" : $"<{one.Asked}, {one.Answered}>")}(")
                .Append($"{(one.Asked == Nothing ? $"default({Nothing})" : "request")}, DatabaseRequestTypes.{one.Number}, \"{one.Operation}\", {(one.IsRepeatable ? "true" : "false")}{(one.IsOfPlayer ? ", askerId" : "")});\n\n");
            if (!one.IsExtension)
                registration.Append($"        Register<{one.Asked}, {one.Answered}>(DatabaseRequestTypes.{one.Number}, {one.Rule});\n");
            if (!one.IsOnWeb)
                continue;
            if (one.Path is null)
                paths.Append($"    public const string {one.Name} = \"{ToPath(one.Name)}\";\n");
            posts.Append($"    public {signature} =>\n        SendRequest{answered}(")
                .Append($"{(one.Asked == Nothing ? "new object()" : "request")}, \"{one.Path ?? ToPath(one.Name)}\", \"{one.Operation}\");\n\n");
        }
        output.AddSource("DatabaseRequests.g.cs", $$"""
            // <auto-generated/>
            #nullable enable
            namespace Torvane;

            public partial interface IDatabaseClient
            {
            {{operations}}}

            public partial class DatabaseNetworkManager
            {
            {{sends}}    private void RegisterRequests()
                {
            {{registration}}    }
            }

            public partial class RestDatabaseClient
            {
            {{posts}}}

            public static partial class DatabaseApiPath
            {
            {{paths}}}

            """);
    }

    // "UpdateGuildMessage2" is found under "update-guild-message-2".
    private static string ToPath(string name) => Regex.Replace(name, "(?<=.)([A-Z]|[0-9]+)", "-$1").ToLowerInvariant();

    /// <param name="Asked">Null without a rule.</param>
    /// <param name="IsOfPlayer">Its rule takes the character that asks, between the context and the record.</param>
    private sealed record Question(
        string Name, string Number, string Operation, string Rule, string? Asked, string Answered, bool IsOfPlayer, string? Twin, string? Path,
        bool IsRepeatable, bool IsOnWeb, bool IsExtension);
}
