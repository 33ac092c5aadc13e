using ContentCompiler.Tables;

if (args is not ["tables", var content, var output])
{
    Console.Error.WriteLine("usage: tables CONTENT OUTPUT");
    return 2;
}
var errors = new List<string>();
TableCompiler.Run(content, output, errors);
foreach (string error in errors)
    Console.Error.WriteLine(error);
return errors.Count > 0 ? 1 : 0;
