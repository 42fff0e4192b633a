Console.WriteLine("QX4");
