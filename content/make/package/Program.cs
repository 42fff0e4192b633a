using OrrinEngine;

// Packs content/package into a folder for a web server: dotnet run --project content/make/package -- FOLDER [VERSION]
if (args.Length is not (1 or 2))
{
    Console.Error.WriteLine("Usage: PackageMaker FOLDER [VERSION]");
    return 2;
}

try
{
    Console.WriteLine($"Version {PackageWriter.Write(args[0], args.ElementAtOrDefault(1))} is in {args[0]}.");
    return 0;
}
catch (Exception error) when (error is ArgumentException or IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
