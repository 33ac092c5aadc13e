using System;
using System.IO;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace TablesGenerator
{
    /// <summary>Makes the row classes, their readers and the table roots from the schema.</summary>
    [Generator]
    public sealed class Generator : IIncrementalGenerator
    {
        private static readonly DiagnosticDescriptor Slip = new DiagnosticDescriptor(
            "TAB001", "Slip in the table schema", "{0}", "Tables", DiagnosticSeverity.Error, true);

        public void Initialize(IncrementalGeneratorInitializationContext context)
        {
            IncrementalValuesProvider<AdditionalText> schemas = context.AdditionalTextsProvider
                .Where(text => Path.GetFileName(text.Path) == "tables.schema");
            context.RegisterSourceOutput(schemas, Generate);
        }

        private static void Generate(SourceProductionContext context, AdditionalText file)
        {
            string text = file.GetText(context.CancellationToken)?.ToString() ?? "";
            try
            {
                Schema schema = Schema.Parse(text);
                Add(context, "Enums", EnumWriter.Write(schema));
                Add(context, "Rows", RowWriter.Write(schema));
                foreach (SchemaRoot root in schema.Roots)
                    Add(context, root.Name, RootWriter.Write(schema, root));
            }
            catch (SchemaException slip)
            {
                var place = new LinePosition(Math.Max(slip.Line - 1, 0), 0);
                Location location = Location.Create(file.Path, new TextSpan(0, 0), new LinePositionSpan(place, place));
                context.ReportDiagnostic(Diagnostic.Create(Slip, location, slip.Message));
            }
        }

        private static void Add(SourceProductionContext context, string name, string code) =>
            context.AddSource(name + ".g.cs", SourceText.From(code, Encoding.UTF8));
    }
}
