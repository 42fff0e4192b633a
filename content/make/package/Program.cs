using OrrinEngine;

// Packs content/package into a folder for a web server: dotnet run --project content/make/package -- FOLDER [VERSION]
// With --list FOLDER it only writes the list of a package folder that is shipped with the program.
if (args.Length is not (1 or 2) || args is ["--list"])
{
    Console.Error.WriteLine("Usage: PackageMaker FOLDER [VERSION] | --list FOLDER");
    return 2;
}

try
{
    if (args[0] == "--list")
    {
        PackageWriter.WriteList(args[1]);
        return 0;
    }

    Console.WriteLine($"Version {PackageWriter.Write(args[0], args.ElementAtOrDefault(1))} is in {args[0]}.");
    return 0;
}
catch (Exception error) when (error is ArgumentException or IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
